const { existsSync, readdirSync, readFileSync } = require('node:fs');
const path = require('node:path');

const inPackage = /^.*[\\/]node_modules[\\/](?:@[^\\/]+[\\/])?[^\\/]+(?=[\\/])/;
const listFile = path.join('features', 'settings', 'licenses', 'bundled.ts');
const emptyList = /JSON\.parse\((['"`])\[\]\1\)/;

/** Returns the web address of a repository, which package.json may write in several ways. */
function pageOf(repository) {
  const address = typeof repository === 'string' ? repository : repository?.url;
  const [, host = 'github.com', place] =
    /^(?:git\+)?(?:https?|git|ssh):\/\/(?:[^@/]+@)?([^/]+)\/([^/]+\/[^/#]+)/.exec(address ?? '') ??
    /^(?:github:)?()([\w.-]+\/[\w.-]+)$/.exec(address ?? '') ??
    [];
  return place ? `https://${host || 'github.com'}/${place.replace(/\.git$/, '')}` : null;
}

/** Returns the MIT-licensed packages and the fonts to which the files belong, with links to their licenses. */
function licencesOf(files) {
  const folders = new Set([...files].flatMap((file) => inPackage.exec(file)?.[0] ?? []));
  const found = new Map();
  for (const folder of folders) {
    const description = path.join(folder, 'package.json');
    if (!existsSync(description)) continue;
    const { name, version, license, repository } = JSON.parse(readFileSync(description, 'utf8'));
    const page = pageOf(repository);
    const terms = String(license?.type ?? license);
    if (!page || !/MIT|OFL/.test(terms)) continue;
    const text = readdirSync(folder).find((file) => /^licen[sc]e/i.test(file)) ?? 'LICENSE';
    found.set(`${name}@${version}`, {
      name: name.replace('@', ''),
      version: /^\d+(\.\d+)*/.exec(version)?.[0] ?? '',
      // The license in a font's repository is only for its scripts.
      licenseUrl: terms.includes('MIT') ? `${page}/blob/HEAD/${text}` : 'https://openfontlicense.org',
    });
  }
  return [...found.keys()].sort().map((key) => found.get(key));
}

/** Returns a copy of the graph in which `listFile` lists the licenses of all packages in the bundle. */
function nameLicences(graph) {
  const file = [...graph.dependencies.keys()].find((one) => one.endsWith(listFile));
  if (!file) return graph;
  const licences = JSON.stringify(licencesOf(graph.dependencies.keys()));
  const known = graph.dependencies.get(file);
  const output = known.output.map((part) => ({
    ...part,
    data: { ...part.data, code: part.data.code.replace(emptyList, () => licences) },
  }));
  const dependencies = new Map(graph.dependencies).set(file, { ...known, output });
  return Object.create(graph, { dependencies: { value: dependencies, enumerable: true } });
}

module.exports = { licencesOf, nameLicences, pageOf };
