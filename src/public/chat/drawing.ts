const icons = {
  close: 'M18 6 6 18M6 6l12 12',
  less: 'm6 9 6 6 6-6',
  more: 'm18 15-6-6-6 6',
  send: 'm5 12 7-7 7 7M12 19V5',
}

export const icon = (name: keyof typeof icons) =>
  `<svg class="lucide" width="24" height="24" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="2" stroke-linecap="round" stroke-linejoin="round" aria-hidden="true"><path d="${icons[name]}"/></svg>`

/** An element from markup that is written here; what people type is put in as text afterwards. */
export function draw<Drawn extends HTMLElement>(markup: string): Drawn {
  const template = document.createElement('template')
  template.innerHTML = markup.trim()
  return template.content.firstElementChild as Drawn
}
