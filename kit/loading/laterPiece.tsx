import { use, type ComponentType } from 'react'

type ComponentsOf<Piece> = {
  [Name in keyof Piece]: Piece[Name] extends ComponentType<infer Props extends object>
    ? ComponentType<Props>
    : never
}

/**
 * Components of a piece of code that a browser fetches later. Once the piece is there they are drawn at once, while
 * React's own `lazy` shows nothing for a moment whenever one is drawn for the first time.
 */
export function laterPiece<Piece extends object>(fetchPiece: () => Promise<Piece>) {
  let piece: Piece | undefined
  let arrival: Promise<Piece> | undefined

  function load() {
    arrival ??= fetchPiece().then(
      (fetched) => (piece = fetched),
      (error) => {
        arrival = undefined
        throw error
      },
    )
    return arrival
  }

  return {
    load,
    component<Name extends string & keyof Piece>(name: Name) {
      function Later(props: object) {
        const Component = (piece ?? use(load()))[name] as ComponentType
        return <Component {...props} />
      }
      return Later as ComponentsOf<Piece>[Name]
    },
  }
}
