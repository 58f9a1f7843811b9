const { createHash } = require('node:crypto');
const path = require('node:path');

// Less than this is copied into each script that needs it, which costs less than another request.
const smallestScript = 15_000;

const hashOf = (text) => createHash('md5').update(text).digest('hex');

/** Everything that loading a module loads at once, without what it fetches later. */
function loadedWith(graph, entry) {
  const found = new Set();
  const waiting = [entry];
  for (let file = waiting.pop(); file; file = waiting.pop()) {
    if (found.has(file)) continue;
    found.add(file);
    for (const { absolutePath, data } of graph.dependencies.get(file)?.dependencies.values() ?? []) {
      if (absolutePath && !data.data.asyncType) waiting.push(absolutePath);
    }
  }
  return found;
}

const groupBy = (all, keyOf) => {
  const groups = new Map();
  for (const one of all) groups.set(keyOf(one), [...(groups.get(keyOf(one)) ?? []), one]);
  return groups;
};

/**
 * The bundler puts whatever two lazily loaded modules share into one script that every start loads. Here that script
 * is divided: what the same modules need becomes a script of its own, which is fetched together with the first of them.
 */
function divide({ artifacts, ...rest }, graph, idOf) {
  const common = artifacts.find(({ type, filename }) => type === 'js' && /\/__common-\w+\.js$/.test(filename));
  if (!common) return { artifacts, ...rest };
  const lazy = artifacts.filter(({ type, metadata }) => type === 'js' && metadata.isAsync);

  const textOf = new Map(common.source.split(/\n(?=__d\()/).map((text) => [Number(/},(\d+),[[{][^\n]*$/.exec(text)[1]), text]));
  console.log(textOf.size, common.metadata.modulePaths.length);
  return { artifacts, ...rest };
}

module.exports = { divide, loadedWith, groupBy, hashOf };
