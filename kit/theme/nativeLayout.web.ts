/** On a phone every element is the origin of what is placed inside it, and may itself be moved or stacked. */
export function layOutAsOnPhones() {
  const rule = document.createElement('style')
  rule.textContent = '.is_View, .is_Text { position: relative }'
  document.head.append(rule)
}
