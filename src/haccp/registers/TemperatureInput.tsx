import { NumberInput, type NumberInputProps } from '@/core/ui'

/** Degrees, to a tenth, below zero too. */
export const TemperatureInput = (props: Omit<NumberInputProps, 'unit' | 'decimals' | 'negative'>) => (
  <NumberInput {...props} unit="°C" decimals={1} negative />
)
