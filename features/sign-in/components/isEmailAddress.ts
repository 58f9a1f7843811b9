const character = String.raw`[^<>()[\]\\.,;:\s@"]`;
const pattern = new RegExp(
  String.raw`^(?:${character}+(?:\.${character}+)*|".+")@(?:${character}+\.)+${character}{2,}$`,
);

export const isEmailAddress = (text: string): boolean => pattern.test(text);
