const { readFileSync } = require('node:fs')
const { dirname, join, resolve } = require('node:path')

const kit = join(module.path, '../kit')

/** Where the kit's index has each of its names from. */
function originsOf(index) {
  const origins = new Map()
  for (const [, names, source] of index.matchAll(/export \{([^}]+)\} from '([^']+)'/g)) {
    for (const name of names.split(',').map((name) => name.trim())) {
      const [imported, exported = imported] = name.split(' as ')
      if (name && !name.startsWith('type ')) origins.set(exported, { imported, source })
    }
  }
  return origins
}

/**
 * Leads what is imported from the kit's index to the files behind it. Through the index, a browser's first page would
 * bring the whole kit with it.
 */
module.exports = function straightImports({ types }) {
  const origins = originsOf(readFileSync(join(kit, 'index.ts'), 'utf8'))

  function straighten(path, filename) {
    const { source, specifiers, importKind } = path.node
    const isFromKit = source.value.startsWith('.') && resolve(dirname(filename), source.value) === kit
    if (!isFromKit || importKind === 'type') return
    path.replaceWithMultiple(
      specifiers
        .filter((specifier) => specifier.importKind !== 'type')
        .map(({ imported, local }) => {
          const origin = origins.get(imported.name)
          // Types, which are gone by the end, needn't say that they are.
          if (!origin) return types.importDeclaration([types.importSpecifier(local, imported)], source)
          const place = origin.source.replace(/^\./, source.value)
          const specifier = types.importSpecifier(local, types.identifier(origin.imported))
          return types.importDeclaration([specifier], types.stringLiteral(place))
        }),
    )
  }
  return {
    visitor: {
      Program(program, { filename }) {
        for (const path of program.get('body')) if (path.isImportDeclaration()) straighten(path, filename)
        program.scope.crawl()
      },
    },
  }
}
