import { expect, it } from 'vitest';
import { deviceInfo } from '#/platform/deviceInfo';
import { systemConst } from '../systemConst';
import { phoneFields } from './pushRegistration';

it("doesn't register the phone if an impersonation begins before its token arrives", async () => {
  let resolveToken = (_token: string) => undefined as void;
  const token = () => new Promise<string>((resolve) => (resolveToken = resolve));
  deviceInfo.push = { token, serviceId: async () => 'service', forget: () => undefined };
  const registeredValues = async () => {
    const fields = phoneFields();
    systemConst.acrValues = 'is_imp_sub:1 imp_sub:u2';
    resolveToken('token');
    return (await fields).map(({ Value }) => Value);
  };
  expect(await registeredValues()).toEqual([]);
});
