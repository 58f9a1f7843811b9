const { createHash } = require('node:crypto');
const { writeFileSync } = require('node:fs');
const path = require('node:path');
const { addParamsToDefineCall } = require('@expo/metro/metro-transform-plugins');

// What is smaller than this is copied into each script that needs it: that costs less than one more request.
const smallestScript = 15_000;

// Whoever is signed in comes by the home page first: what it shares with later pages is one script.
const isOfHome = (file) => /[\\/](shell[\\/]signedIn|features[\\/]home[\\/]Home)\.tsx$/.test(file);
const isAfterHome = (file) =>
  /[\\/](shell[\\/](signedIn|rootStore)|features[\\/](?!sign-in)[^\\/]+[\\/].*)\.tsx?$/.test(file);

const isLazy = ({ data }) => data.data.asyncType != null;

/** Which modules come with one when it is loaded, and which of their imports are fetched later. */
function reach(modules, entry) {
  const together = new Set([entry]);
  const later = new Set();
  for (const file of together) {
    for (const dependency of modules.get(file).dependencies.values()) {
      if (modules.has(dependency.absolutePath)) (isLazy(dependency) ? later : together).add(dependency.absolutePath);
    }
  }
  return { together, later };
}

/**
 * Which script holds which modules: the start, one for each module that is fetched later, and others for what several
 * of those share. `needs` tells for each later module which scripts it takes.
 */
function divide(modules, entry, sizeOf) {
  const start = reach(modules, entry);
  const found = new Map();
  const waiting = [...start.later];
  for (const file of waiting) {
    if (start.together.has(file) || found.has(file)) continue;
    const { together, later } = reach(modules, file);
    found.set(
      file,
      [...together].filter((one) => !start.together.has(one)),
    );
    waiting.push(...later);
  }

  const users = new Map();
  for (const [file, together] of found) {
    for (const one of together) users.set(one, [...(users.get(one) ?? []), file]);
  }
  const groups = new Map();
  for (const [one, by] of users) {
    const key = by.some(isOfHome) && by.every(isAfterHome) ? 'home' : by.join();
    if (!groups.has(key)) groups.set(key, { by: [], files: [] });
    const group = groups.get(key);
    group.files.push(one);
    group.by = [...new Set([...group.by, ...by])];
  }

  const scripts = [[...start.together]];
  const needs = new Map();
  for (const file of found.keys()) needs.set(file, [scripts.push([]) - 1]);
  for (const { by, files } of groups.values()) {
    const isLarge = by.length > 1 && files.reduce((sum, one) => sum + sizeOf(one), 0) >= smallestScript;
    if (isLarge) {
      const shared = scripts.push(files) - 1;
      for (const file of by) needs.get(file).unshift(shared);
    } else {
      for (const file of by) scripts[needs.get(file).at(-1)].push(...files);
    }
  }
  return { scripts, needs };
}

// Browsers that know this note compile a script while it arrives, instead of bit by bit while somebody waits for it.
const compileAll = '//# allFunctionsCalledOnLoad';

// What fetches one script, whoever sets it, fetches all that an address names.
const fetchAll =
  '(one=>Object.defineProperty(globalThis,"__loadBundleAsync",' +
  '{set:made=>{one=made},get:()=>all=>Promise.all(all.split(" ").map(one))}))();';

// A feature's table of pages and what its first moments need.
const largestShare = 5_000;

/** Which features bring how much to every start. */
function sharesOf(files, sizeOf) {
  const shares = {};
  for (const file of files) {
    const feature = /[\\/]features[\\/]([\w-]+)[\\/]/.exec(file.replace(/.*node_modules.*/, ''))?.[1];
    if (feature) shares[feature] = (shares[feature] ?? 0) + sizeOf(file);
  }
  return shares;
}

/** Whoever imports a page where it ought to be fetched makes every start wait for it, and would not see that. */
function refuseLargeShares(files, sizeOf) {
  const { 'sign-in': _first, ...shares } = sharesOf(files, sizeOf);
  const large = Object.keys(shares).find((name) => shares[name] > largestShare);
  if (!large) return;
  const pieces = files
    .filter((file) => file.includes(path.join('features', large)))
    .sort((a, b) => sizeOf(b) - sizeOf(a));
  throw new Error(
    `Every start of the browser would load ${pieces[0]} and more of "${large}": something imports it that is needed at ` +
      'the start. Fetch it with import(), as the pages of a feature.ts are.',
  );
}

const hashOf = (text) => createHash('md5').update(text).digest('hex');

/** The same artifacts, with the scripts of the application divided anew. */
function redivide(built, entry, graph, idOf) {
  const { artifacts, ...rest } = built;
  const found = artifacts.filter(({ type }) => type === 'js');
  // All in one file.
  if (found.length === 1) return built;
  const runtime = found.find(({ metadata }) => metadata.modulePaths?.length === 0);
  const start = found.find(({ metadata }) => metadata.modulePaths?.includes(entry));
  const firstSteps = start?.source.match(/^__r\(\d+\);$/gm);
  if (!runtime || !firstSteps) {
    throw new Error(
      'The bundler writes its scripts in a new way, which scripts/bundler/splitChunks.js does not know yet.',
    );
  }
  const modules = graph.dependencies;
  const codeOf = (file) => modules.get(file).output.find(({ type }) => type.startsWith('js/')).data.code;
  const sizeOf = (file) => codeOf(file).length;
  const { scripts, needs } = divide(modules, entry, sizeOf);
  refuseLargeShares(scripts[0], sizeOf);
  if (process.env.START_REPORT) writeFileSync(process.env.START_REPORT, JSON.stringify(sharesOf(scripts[0], sizeOf)));

  const define = (file, names) => {
    const dependencies = [...modules.get(file).dependencies.values()];
    const ids = dependencies.map(({ absolutePath, data }) => idOf(absolutePath ?? data.name));
    const lazy = dependencies.map(({ absolutePath }) => absolutePath).filter((one) => needs.has(one));
    const addresses = lazy.map((one) => [
      idOf(one),
      needs
        .get(one)
        .map((script) => `/${names[script]}`)
        .join(' '),
    ]);
    const its = lazy.length > 0 ? { ...ids, paths: Object.fromEntries(addresses) } : ids;
    return addParamsToDefineCall(codeOf(file), idOf(file), its);
  };
  const write = (files, names) => {
    const lines = files.toSorted((a, b) => idOf(a) - idOf(b)).map((file) => define(file, names));
    if (!files.includes(entry)) return [compileAll, ...lines].join('\n');
    return [compileAll, ...lines, fetchAll, ...firstSteps].join('\n');
  };

  // Browsers keep a script for good under its name, and some scripts hold the names of others.
  const drafts = scripts.map((files) => write(files, []));
  const all = hashOf(drafts.join());
  const titles = ['index', ...[...needs.keys()].map((file) => path.parse(file).name)];
  const names = drafts.map((text, script) => {
    const hash = hashOf(text.includes('"paths":') ? text + all : text);
    return `_expo/static/js/web/${titles[script] ?? 'shared'}-${hash}.js`;
  });
  const made = scripts.map((files, script) => ({
    ...start,
    filename: names[script],
    source: write(files, names),
    metadata: { ...start.metadata, isAsync: script > 0, requires: [runtime.filename], modulePaths: files },
  }));
  return { ...rest, artifacts: [...artifacts.filter(({ type }) => type !== 'js'), runtime, ...made] };
}

module.exports = { divide, redivide, refuseLargeShares };
