type Properties<Tag extends keyof HTMLElementTagNameMap> = Partial<
  Omit<HTMLElementTagNameMap[Tag], 'style'>
> & {
  class?: string
  style?: string
  label?: string
}

type Child = Node | string | false | undefined

/** Makes an element: `make('button', { class: 'round', onclick: leave }, icon('close'))`. */
export function make<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  { class: className, style, label, ...properties }: Properties<Tag> = {},
  ...children: Child[]
) {
  const element = document.createElement(tag)
  Object.assign(element, properties)
  if (className) element.className = className
  if (style) element.style.cssText = style
  if (label) element.setAttribute('aria-label', label)
  element.append(...children.filter((child) => child !== false && child !== undefined))
  return element
}

/** An icon of the client's font, by its name there. */
export function icon(name: string) {
  const element = make('span', { class: 'icon' }, `w_${name}`)
  element.ariaHidden = 'true'
  return element
}
