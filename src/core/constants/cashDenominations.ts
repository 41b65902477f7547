/** Notes and coins in złoty, as a drawer is counted: from the highest down. */
export const CASH_DENOMINATIONS = [
  { value: 500, label: '500 zł' },
  { value: 200, label: '200 zł' },
  { value: 100, label: '100 zł' },
  { value: 50, label: '50 zł' },
  { value: 20, label: '20 zł' },
  { value: 10, label: '10 zł' },
  { value: 5, label: '5 zł' },
  { value: 2, label: '2 zł' },
  { value: 1, label: '1 zł' },
  { value: 0.5, label: '50 gr' },
  { value: 0.2, label: '20 gr' },
  { value: 0.1, label: '10 gr' },
  { value: 0.05, label: '5 gr' },
  { value: 0.02, label: '2 gr' },
  { value: 0.01, label: '1 gr' },
] as const
