const { mkdirSync, readdirSync, readFileSync, writeFileSync } = require('node:fs');
const { basename, join } = require('node:path');

/** The large sets. Of Feather the server may name any icon, so that one stays whole. */
const SETS = ['Ionicons', 'MaterialCommunityIcons'];

function wordsIn(folder, words = new Set()) {
  for (const entry of readdirSync(folder, { withFileTypes: true })) {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) wordsIn(path, words);
    else if (/\.tsx?$/.test(entry.name))
      for (const [word] of readFileSync(path, 'utf8').matchAll(/[a-z\d]+(?:-[a-z\d]+)*/g)) words.add(word);
  }
  return words;
}

/**
 * An icon set knows thousands of names, and every first screen with one of its icons waited until all were read. A
 * release keeps those whose names stand in the app's code. Answers where each set's shorter list lies.
 */
function fewerGlyphs(root) {
  const words = wordsIn(join(root, 'src'));
  const folder = join(root, 'node_modules', '.cache', 'glyphs');
  mkdirSync(folder, { recursive: true });
  return Object.fromEntries(
    SETS.map((set) => {
      const whole = require(
        `@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/${set}.json`,
      );
      const kept = Object.entries(whole).filter(([name]) => words.has(name));
      const path = join(folder, `${set}.json`);
      writeFileSync(path, JSON.stringify(Object.fromEntries(kept)));
      return [set, path];
    }),
  );
}

/** Wraps a resolver so that a release finds the shorter lists. */
function withFewerGlyphs(root, resolve) {
  const glyphs = fewerGlyphs(root);
  return (context, name, platform) => {
    const set = !context.dev && /\/glyphmaps\/\w+\.json$/.test(name) && glyphs[basename(name, '.json')];
    return set ? { type: 'sourceFile', filePath: set } : resolve(context, name, platform);
  };
}

module.exports = { withFewerGlyphs };
