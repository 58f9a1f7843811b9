/*
 * Keeps the Markdown documents in step with the code. It collects the documents of the root and
 * its folders, cuts their code blocks into quotes, and looks up each quote in the file that it
 * names. A second test checks that linked and mentioned files exist. The quotes are collected
 * before the tests run, since the table of tests is built from them.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { expect, it } from 'vitest';

const root = path.join(import.meta.dirname, '..');
const read = (file: string) => readFileSync(path.join(root, file), 'utf8');
const exists = (file: string) => existsSync(path.join(root, file));

const folders = readdirSync(root, { withFileTypes: true })
  .filter((entry) => entry.isDirectory() && !/^(\.|node_modules|android|ios|build|dist)/.test(entry.name))
  .map(({ name }) => name);
/**
 * The root itself isn't searched recursively, or the folders left out above would come back in.
 */
const documents = ['', ...folders].flatMap((folder) =>
  readdirSync(path.join(root, folder), { recursive: folder !== '', encoding: 'utf8' })
    .filter((file) => file.endsWith('.md'))
    .map((file) => path.join(folder, file)),
);

/** Comments may be reworded without touching the documentation. */
function withoutComments(text: string): string {
  const lines = text.replace(/\/\*[^]*?\*\/|(?<=^|\s)\/\/ .*/gm, '').split('\n');
  // `trim` also drops the indentation, and an empty line becomes [], which `flatMap` removes.
  return lines.flatMap((line) => line.trim() || []).join('\n');
}

/** A code block quotes one or more files, each named in a comment. A line with "…" stands for code that is left out. */
const quotes = documents.flatMap((document) =>
  [...read(document).matchAll(/^```.*\n([^]*?)^```/gm)]
    .flatMap(([, block = '']) => block.split(/^\/\/ (?=\S+$)/m).filter(Boolean))
    .map((quote) => {
      const [file = '', ...lines] = quote.split('\n');
      const excerpts = lines.join('\n').split(/^ *…$/m).map(withoutComments).filter(Boolean);
      return [document, file, excerpts] as const;
    }),
);

it.each(quotes)('%s quotes the current code of %s', (_document, file, excerpts) => {
  expect(file).toSatisfy(exists, 'a code block begins with the path of its file');
  // The added line breaks make an excerpt match whole lines only.
  const code = `\n${withoutComments(read(file))}\n`;
  expect(excerpts.filter((excerpt) => !code.includes(`\n${excerpt}\n`))).toEqual([]);
});

it.each(documents)('%s names only files that exist', (document) => {
  const text = read(document);
  const links = [...text.matchAll(/\]\((?!https?:)([^)#]+)/g)].map(([, link = '']) => link);
  // `data/core` is checked if data is one of the folders; `and/or` is skipped.
  const paths = [...text.matchAll(/`([\w-]+\/[\w./-]*)`/g)].map(([, name = '']) => name);
  const files = [
    ...links.map((link) => path.join(path.dirname(document), link)),
    ...paths.filter((name) => folders.includes(name.split('/')[0] ?? '')),
  ];
  expect(files.filter((file) => !exists(file))).toEqual([]);
});
