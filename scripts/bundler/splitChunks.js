const { createHash } = require('node:crypto');
const { writeFileSync } = require('node:fs');
const path = require('node:path');
const { addParamsToDefineCall } = require('@expo/metro/metro-transform-plugins');

// Shared code with fewer characters is copied into each chunk that needs it. That costs less than another request.
const smallestScript = 15_000;

// Signed-in users see the home screen first, so all that it shares with later screens is one chunk.
const isOfHome = (file) => /[\\/](shell[\\/]signedIn|features[\\/]home[\\/]Home)\.tsx$/.test(file);
const isAfterHome = (file) =>
  /[\\/](shell[\\/](signedIn|rootStore)|features[\\/](?!sign-in)[^\\/]+[\\/].*)\.tsx?$/.test(file);
const isOfSignIn = (file) => /[\\/]features[\\/]sign-in[\\/]screens\.ts$/.test(file);

const isLazy = ({ data }) => data.data.asyncType != null;

/** Returns the modules that load together with one, and those that they load later with `import()`. */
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
 * Divides the modules into chunks: one for the start, one for each module that loads later, and others for what several
 * of these share. `needs` lists the chunks that a later module needs.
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
    // Both first screens need this module. Outside the start, many later chunks would contain a copy of it.
    if (by.some(isOfHome) && by.some(isOfSignIn)) {
      start.together.add(one);
      found.delete(one);
      continue;
    }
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

// With this comment, Chrome compiles a script while it downloads, instead of each function when it is first called.
const compileAll = '//# allFunctionsCalledOnLoad';

// Expo sets `__loadBundleAsync`, which loads one script. This makes it load several, separated by spaces.
const fetchAll =
  '(one=>Object.defineProperty(globalThis,"__loadBundleAsync",' +
  '{set:made=>{one=made},get:()=>all=>Promise.all(all.split(" ").map(one))}))();';

// The most characters that a feature may add to the start: its routes, and what it needs before a screen opens.
const largestShare = 5_000;

const featureOf = (file) => /[\\/]features[\\/]([\w-]+)[\\/]/.exec(file.replace(/.*node_modules.*/, ''))?.[1];

/** Returns how many characters each feature adds to the start. */
function sharesOf(files, sizeOf) {
  const shares = {};
  for (const file of files) {
    const feature = featureOf(file);
    if (feature) shares[feature] = (shares[feature] ?? 0) + sizeOf(file);
  }
  return shares;
}

/** Fails if an import has put screens of a feature into the start. They would make each start slower. */
function refuseLargeShares(files, sizeOf) {
  const { 'sign-in': _first, ...shares } = sharesOf(files, sizeOf);
  const large = Object.keys(shares).find((name) => shares[name] > largestShare);
  if (!large) return;
  const pieces = files.filter((file) => featureOf(file) === large).sort((a, b) => sizeOf(b) - sizeOf(a));
  throw new Error(
    `Browsers would load ${pieces[0]} and more of the feature "${large}" at every start, because a module that runs at ` +
      'the start imports it. Load it with import(), like the screens in a feature.ts.',
  );
}

const hashOf = (text) => createHash('md5').update(text).digest('hex');

/** Returns the artifacts of a build with the app's code in other chunks. */
function redivide(built, entry, graph, idOf) {
  const { artifacts, ...rest } = built;
  const found = artifacts.filter(({ type }) => type === 'js');
  // Bundled as a single file.
  if (found.length === 1) return built;
  const runtime = found.find(({ metadata }) => metadata.modulePaths?.length === 0);
  const start = found.find(({ metadata }) => metadata.modulePaths?.includes(entry));
  const firstSteps = start?.source.match(/^__r\(\d+\);$/gm);
  if (!runtime || !firstSteps) {
    throw new Error("The format of Metro's web bundles has changed. Adapt scripts/bundler/splitChunks.js to it.");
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

  // Browsers cache a chunk forever, so its name must change with its content. That includes the names of other chunks.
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
