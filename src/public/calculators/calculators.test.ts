/*
 * Checks parsing, rounding and the three calculations through their formatted results, including
 * input that is empty or no number.
 */
import { expect, it } from 'vitest'
import { computeDishMargin } from './dishMargin'
import { computeEmployeeCost } from './employeeCost'
import { computeFoodCost, startingIngredients, startingPrice } from './foodCost'
import { formatCalculatorValue, parseCalculatorInput } from './numbers'

it.each([
  ['1,40', 1.4],
  ['12 zł', 12],
  ['1 250', 1250],
  ['1\u00a0250,50 zł', 1250.5],
  ['-5', -5],
  ['abc', 0],
  [',', 0],
  ['', 0],
])('%j is read as %s', (typed, value) => expect(parseCalculatorInput(typed)).toBe(value))

// 1.005 * 100 is slightly below 100.5 in floating point, so 1,01 comes out only if the decimal
// point is shifted in the text. 1e-7 cannot be shifted that way and takes the multiplying path.
it.each([
  [0.125, '0,13'],
  [1.005, '1,01'],
  [-22.8, '−22,80'],
  [-0.001, '0,00'],
  [1e-7, '0,00'],
])('%s is written %s', (value, text) => expect(formatCalculatorValue(value)).toBe(text))

it('one dish has the same food cost on both pages', () => {
  const dish = computeFoodCost(startingIngredients, startingPrice)
  expect(dish).toMatchObject({
    rows: ['5,70 zł', '1,40 zł', '0,00 zł'],
    cost: '7,10 zł',
    percent: '25,65%',
    band: 'good',
  })
  expect(computeDishMargin('7,10', startingPrice, '8')).toMatchObject({ foodCost: dish.percent, margin: dish.margin })
})

it('nothing typed gives no result instead of a wrong one', () => {
  expect(computeFoodCost([], '')).toEqual({ rows: [], cost: '0,00 zł', percent: '—', band: 'none', margin: '0,00 zł' })
  // A price of 0 leaves a margin of −8,50: its share of a zero net price is given as 0, its share
  // of the cost is −100%.
  expect(computeDishMargin('8,50', '0', '8')).toMatchObject({
    margin: '−8,50 zł',
    marginShare: '0,00%',
    markup: '−100,00%',
  })
  expect(computeEmployeeCost('6000', 'employment', '')).toMatchObject({
    month: '7228,80 zł',
    year: '86\u00a0745,60 zł',
    hour: '—',
  })
})
