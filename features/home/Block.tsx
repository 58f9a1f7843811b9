import type { ComponentType } from 'react';
import type { BlockName } from './blocks';
import { HomeMissions } from './missions/HomeMissions';

const blocks: { readonly [N in BlockName]?: ComponentType } = {
  missions: HomeMissions,
  targets: HomeMissions,
};

export function Block({ name }: { name: BlockName }) {
  const Found = blocks[name];
  return Found && <Found />;
}
