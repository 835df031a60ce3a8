/** Jest runs scripts, which have no `import()`. */
const importByRequire = ({ template }) => {
  const load = template.expression('Promise.resolve().then(() => require(SOURCE))');
  return {
    visitor: {
      CallExpression(path) {
        if (path.node.callee.type === 'Import') path.replaceWith(load({ SOURCE: path.node.arguments[0] }));
      },
    },
  };
};

module.exports = function (api) {
  return {
    presets: ['babel-preset-expo'],
    plugins: [api.env('test') ? importByRequire : './bundler/lazyDefaults.js'],
  };
};
