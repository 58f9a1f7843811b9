import type { Device } from './Device';
import { withoutKeepAlive } from './network';
import type { View } from './Screen';

export interface Photo {
  bytes: Buffer;
  width: number;
  height: number;
}

interface Source {
  uri?: string;
  headers?: Record<string, string>;
}

const known = new Map<string, Promise<Photo | null>>();

export const isPhoto = ({ kind }: View): boolean => /ExpoImage$/.test(kind);

export const addressOf = ({ props }: View): string | undefined => (props.source as Source[] | undefined)?.[0]?.uri;

/** Returns the photo that a view shows, or null if it can't be loaded. Fetches each one only once. */
export function photoOf(view: View): Promise<Photo | null> {
  const { uri = '', headers } = (view.props.source as Source[] | undefined)?.[0] ?? {};
  const photo = known.get(uri) ?? fetchPhoto(uri, headers).catch(() => null);
  known.set(uri, photo);
  return photo;
}

async function fetchPhoto(uri: string, headers?: Record<string, string>): Promise<Photo | null> {
  const answer = await fetch(uri, { headers: { ...headers, ...withoutKeepAlive } });
  if (!answer.ok) return null;
  const bytes = Buffer.from(await answer.arrayBuffer());
  // Pictures of the local back end are SVGs. Uploaded ones have the size of the simulated camera's.
  const [, width = 700, height = 500] = /<svg[^>]* viewBox="0 0 (\d+) (\d+)"/.exec(bytes.toString('latin1')) ?? [];
  return { bytes, width: Number(width), height: Number(height) };
}

/** Loads a view's photo, and tells the view when that has succeeded or failed. */
export async function showPhoto(device: Device, view: View): Promise<void> {
  const address = addressOf(view);
  if (!address) return;
  device.requests.push(address);
  const photo = await photoOf(view);
  device.requests.splice(device.requests.indexOf(address), 1);
  if (!photo) return device.screen.sendEvent(view, 'topError', { error: 'The picture could not be loaded' });
  const { width, height } = photo;
  device.screen.sendEvent(view, 'topLoad', { cacheType: 'none', source: { url: address, width, height } });
}
