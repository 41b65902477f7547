/*
 * Reads and rewrites single attributes for the attributes tab. The `with` functions return a new
 * value and leave the old one untouched, so the loaded data stays fit for comparison.
 */
import type { AttributeMetadata, AttributeValue } from '../listing'

export const attributeId = ({ name }: AttributeValue): string => name.replace(/^attributes\//, '')

/**
 * Null when there is no value or its first one is not a boolean, so "not set" stays apart from
 * false.
 */
export const isOnOf = (attribute?: AttributeValue): boolean | null => {
  const [value] = attribute?.values ?? []
  return typeof value === 'boolean' ? value : null
}
export const choicesOf = (attribute?: AttributeValue): string[] => attribute?.repeatedEnumValue?.setValues ?? []
export const addressOf = (attribute?: AttributeValue): string => attribute?.uriValues?.[0]?.uri ?? ''

/**
 * Carries over all fields of the former value; one that did not exist gets its name and type from
 * the kind.
 */
const named = ({ attributeId: id, valueType }: AttributeMetadata, before?: AttributeValue): AttributeValue => ({
  ...before,
  name: `attributes/${id}`,
  valueType: before?.valueType ?? valueType,
})

export const withOn = (kind: AttributeMetadata, before: AttributeValue | undefined, isOn: boolean): AttributeValue => ({
  ...named(kind, before),
  values: [isOn],
})

/** What is taken away is unknown again; what somebody has denied stays denied. */
export function withChoices(
  kind: AttributeMetadata,
  before: AttributeValue | undefined,
  chosen: string[],
): AttributeValue {
  const offered = kind.valueMetadata?.map(({ value }) => String(value)) ?? []
  // Choices that are set but not on offer cannot be seen, so they are kept. With a and x set, a
  // and b on offer and b chosen, this gives x and b.
  const setValues = [...choicesOf(before).filter((one) => !offered.includes(one)), ...chosen]
  // A choice cannot be both set and denied: with b and c denied and b now chosen, only c stays.
  const unsetValues = before?.repeatedEnumValue?.unsetValues?.filter((one) => !setValues.includes(one))
  return { ...named(kind, before), repeatedEnumValue: { setValues, ...(unsetValues?.length && { unsetValues }) } }
}

/** The first address; further ones stay. */
export const withAddress = (
  kind: AttributeMetadata,
  before: AttributeValue | undefined,
  uri: string,
): AttributeValue => ({
  ...named(kind, before),
  uriValues: [...(uri ? [{ uri }] : []), ...(before?.uriValues?.slice(1) ?? [])],
})
