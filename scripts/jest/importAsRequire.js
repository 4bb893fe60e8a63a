/** Jest can't load a module on demand. In tests `import('x')` becomes a promise of `require('x')`. */
module.exports = ({ template }) => {
  const promiseOf = template.expression('Promise.resolve().then(() => require(MODULE))')
  return {
    visitor: {
      CallExpression(path) {
        const [MODULE] = path.node.arguments
        if (path.node.callee.type === 'Import') path.replaceWith(promiseOf({ MODULE }))
      },
    },
  }
}
