/*
 * Builds the rehype plugin that reshapes an article's tree before it is rendered. The root's
 * children first become boxes and headings with ids, then neighbouring checklists are gathered
 * into sections, and last the blocks that name settings are put between marks. The marks have to
 * come last: one placed before a quotation's first paragraph would keep asBox from finding its
 * sign.
 */
import type { ExtraProps } from 'react-markdown'
import { ifSetMarks, settingsIn } from '../../frame/settings'
import type { Heading } from './contents'

type Element = NonNullable<ExtraProps['node']>
type Node = Element['children'][number]

const isElement = (node: Node | undefined, name: string): node is Element =>
  node?.type === 'element' && node.tagName === name
const isBlank = (node: Node) => node.type === 'text' && !node.value.trim()
const element = (tagName: string, properties: Element['properties'], children: Node[]): Element => ({
  type: 'element',
  tagName,
  properties,
  children,
})

const textOf = (node: Node): string =>
  node.type === 'text' ? node.value : node.type === 'element' ? node.children.map(textOf).join('') : ''

/**
 * Each tone has to be a key of signs in Prose, which picks the icon by it.
 */
const boxes: Record<string, { tone: string; title: string } | undefined> = {
  NOTE: { tone: 'plain', title: 'Informacja' },
  TIP: { tone: 'good', title: 'Wskazówka' },
  WARNING: { tone: 'wait', title: 'Uwaga' },
  CAUTION: { tone: 'wrong', title: 'Ostrzeżenie' },
}

/** A quotation that begins with [!TIP] and the like is a box; bold words that follow are its title. */
function asBox(quote: Element): Element {
  const [first, ...others] = quote.children.filter((node) => !isBlank(node))
  if (!isElement(first, 'p')) return quote
  const [opening, ...words] = first.children
  // The sign must open the first paragraph. A quotation without one, or with a word that boxes
  // does not know, is returned unchanged.
  const sign = opening?.type === 'text' ? /^\[!([A-Z]+)\]\s*/.exec(opening.value) : null
  const box = boxes[sign?.[1] ?? '']
  if (!box || opening?.type !== 'text') return quote
  const rest = opening.value.slice(sign![0].length)
  const before: Node[] = rest.trim() ? [{ type: 'text', value: rest }] : []
  const [bold, after] = words
  // Bold words are the title only if they come right after the sign and end their line. "[!TIP]
  // **Krótko** i tyle." has more words on that line, so the title is Wskazówka and the bold words
  // stay in the text.
  const isTitle = before.length === 0 && isElement(bold, 'strong') && /^\s*(\n|$)/.test(after ? textOf(after) : '')
  const title: Node[] = isTitle ? bold.children : [{ type: 'text', value: box.title }]
  if (isTitle) words.shift()
  const text = [...before, ...words]
  return element('aside', { className: ['s-note'], 'data-tone': box.tone }, [
    element('p', { 'data-tone': box.tone }, title),
    ...(text.some((node) => !isBlank(node)) ? [element('p', {}, text)] : []),
    ...others,
  ])
}

/**
 * remark-gfm puts this class on lists that have task entries.
 */
const isChecklist = (node: Node | undefined) =>
  isElement(node, 'ul') && String(node.properties.className).includes('contains-task-list')

/** Checklists that follow each other share one box, with the sub-headings between them. */
function boxChecklists(nodes: Node[]): Node[] {
  const arranged: Node[] = []
  let box: Element | null = null
  nodes.forEach((node, index) => {
    // A sub-heading belongs only when a checklist comes directly after it. Any other node closes
    // the box, and the next checklist opens a new one.
    const belongs = isChecklist(node) || (isElement(node, 'h3') && isChecklist(nodes[index + 1]))
    if (!belongs) box = null
    else if (!box) arranged.push((box = element('section', { className: ['s-note', 's-note--list'] }, [])))
    ;(box?.children ?? arranged).push(node)
  })
  return arranged
}

/** Paragraphs and entries of lists that name a setting of the deployment go with it where it is not set. */
function leaveOutUnset(nodes: Node[]): Node[] {
  return nodes.flatMap((node): Node[] => {
    if (node.type !== 'element') return [node]
    if (node.tagName !== 'p' && node.tagName !== 'li')
      return [{ ...node, children: leaveOutUnset(node.children as Node[]) }]
    // An entry is searched with the lists nested in it, so a setting named deeper down takes the
    // whole outer entry along.
    const needed = settingsIn(textOf(node))
    if (needed.length === 0) return [node]
    const marks = ifSetMarks(needed)
    return [{ type: 'text', value: marks.start }, node, { type: 'text', value: marks.end }]
  })
}

/** Makes of plain Markdown what articles are made of: boxes, checklists, sections that can be linked to. */
export const arrange = (contents: readonly Heading[]) => () => (root: { children: Node[] }) => {
  let section = 0
  // Blank text has to go first: left between blocks, it would part a sub-heading from its
  // checklist and split the boxes.
  const nodes = root.children
    .filter((node) => !isBlank(node))
    .map((node) => {
      // The counter moves with each h2, so contents must list the same headings in the same order.
      if (isElement(node, 'h2')) return { ...node, properties: { id: contents[section++]?.id } }
      return isElement(node, 'blockquote') ? asBox(node) : node
    })
  root.children = leaveOutUnset(boxChecklists(nodes))
}
