/** "4,60": with as many places as others beside it have. */
export const writePlaces = (value: number, places: number): string => value.toFixed(places).replace('.', ',')
