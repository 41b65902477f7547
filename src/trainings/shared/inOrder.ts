/** Modules, lessons, questions and answers as their author has placed them. */
export const inOrder = <Item extends { id: string; order_index: number }>(items: Item[]): Item[] =>
  items.toSorted((one, other) => one.order_index - other.order_index || (one.id < other.id ? -1 : 1))
