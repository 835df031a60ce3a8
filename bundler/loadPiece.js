const importPiece = require('expo/internal/async-require-module');

/**
 * What `import()` becomes in the browser. A release says in `webPieces` which files a module needs: they are fetched
 * together, and nothing of them runs before the last has arrived.
 */
function loadPiece(id, paths, name) {
  const { files, needs } = globalThis.webPieces ?? {};
  if (!needs?.[id]) return importPiece(id, paths, name);
  const { __loadBundleAsync: load } = globalThis;
  return Promise.all(needs[id].map((file) => load(files[file]))).then(() => importPiece(id, null, name));
}

module.exports = Object.assign(loadPiece, importPiece);
