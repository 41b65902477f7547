/** One company whom KSeF keeps waiting does not hold up the others. */
const AT_ONCE = 16

export async function sideBySide<Item>(items: Iterable<Item>, work: (item: Item) => Promise<unknown>): Promise<void> {
  const left = [...items].values()
  const takeNext = async () => {
    for (const item of left) await work(item)
  }
  await Promise.all(Array.from({ length: AT_ONCE }, takeNext))
}
