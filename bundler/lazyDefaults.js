/**
 * The bundler lets a module run when something of it is first used, except for what is imported as its default: that
 * runs with its importer. This gives default imports the same patience.
 */
module.exports = ({ types: t, template }) => {
  const unwrap = template.statement(
    'function UNWRAP(module) { return module && module.__esModule ? module.default : module; }',
  );
  const load = template.statement('const MODULE = require(SOURCE);');
  const share = template.statements(`
    Object.defineProperty(exports, '__esModule', { value: true });
    Object.defineProperty(exports, NAME, { enumerable: true, get() { return UNWRAP(MODULE); } });`);
  const textOf = (name) => (t.isIdentifier(name) ? name.name : name.value);

  function makeLazy(program) {
    program.scope.crawl();
    const UNWRAP = program.scope.generateUidIdentifier('unwrap');
    const added = [];
    const modules = new Map();
    /** The default of a module, asked for anew at each use. */
    const moduleOf = ({ value }) => {
      const known = modules.get(value) ?? program.scope.generateUidIdentifier(value);
      if (!modules.has(value)) added.push(load({ MODULE: known, SOURCE: t.stringLiteral(value) }));
      modules.set(value, known);
      return t.cloneNode(known);
    };
    const drop = (specifier, declaration) => {
      specifier.remove();
      if (!declaration.node.specifiers.length) declaration.remove();
    };

    for (const path of program.get('body')) {
      const { source, importKind, exportKind } = path.node;
      if (!source || importKind === 'type' || exportKind === 'type') continue;
      const specifiers = path.isExportAllDeclaration() ? [] : path.get('specifiers');
      for (const specifier of specifiers) {
        if (specifier.isExportSpecifier() && textOf(specifier.node.local) === 'default') {
          const NAME = t.stringLiteral(textOf(specifier.node.exported));
          added.push(...share({ NAME, UNWRAP, MODULE: moduleOf(source) }));
          drop(specifier, path);
        }
        const isDefault =
          specifier.isImportDefaultSpecifier() ||
          (specifier.isImportSpecifier() && textOf(specifier.node.imported) === 'default');
        const uses = (isDefault && program.scope.getBinding(specifier.node.local.name)?.referencePaths) || [];
        if (!uses.length || uses.some((use) => !use.isIdentifier() || use.parentPath.isExportSpecifier()))
          continue;
        for (const use of uses) {
          if (use.parentPath.isObjectProperty()) use.parentPath.node.shorthand = false;
          use.replaceWith(t.callExpression(t.cloneNode(UNWRAP), [moduleOf(source)]));
        }
        drop(specifier, path);
      }
    }
    if (added.length) program.unshiftContainer('body', [unwrap({ UNWRAP }), ...added]);
  }

  return { visitor: { Program: { exit: makeLazy } } };
};
