/** How far a temperature lies outside of what a device must keep: above zero too warm, below too cold. */
export function beyond(temperature: number, min: number | null, max: number | null): number {
  const by =
    max !== null && temperature > max ? temperature - max : min !== null && temperature < min ? temperature - min : 0
  return Math.round(by * 100) / 100
}
