import { readFileSync } from 'node:fs';
import path from 'node:path';
import { expect, it } from 'vitest';

const read = (file: string) => readFileSync(path.join(import.meta.dirname, '..', file), 'utf8');
const quotes = [...read('docs/extending.md').matchAll(/```tsx?\n\/\/ (\S+)\n([^]*?)```/g)];

it.each(quotes.map(([, file = '', code = '']) => [file, code]))('the guide quotes %s as it is', (file, code) => {
  const lines = read(file).split('\n');
  expect(code.split('\n').filter((line) => !lines.includes(line))).toEqual([]);
});
