const run = String.raw`[^<>()[\]\\.,;:\s@"]`;
const address = new RegExp(String.raw`^(?:${run}+(?:\.${run}+)*|".+")@(?:${run}+\.)+${run}{2,}$`);

export const isEmailAddress = (text: string): boolean => address.test(text);
