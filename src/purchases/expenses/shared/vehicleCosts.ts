/** What is paid for a vehicle, and the words for it. */
export const vehicleCosts = {
  paliwo: 'expenses.fuel',
  naprawa: 'expenses.repair',
  ubezpieczenie: 'expenses.insurance',
  przeglad: 'expenses.inspection',
  rata: 'expenses.leasingRate',
  myjnia: 'expenses.carWash',
  parking: 'expenses.parking',
  oplaty_drogowe: 'expenses.tollFees',
  mandaty: 'expenses.fines',
  opony: 'expenses.tires',
  czesci: 'expenses.partsAccessories',
  holowanie: 'expenses.towing',
  wynajem: 'expenses.rentalCar',
  inne: 'expenses.otherVehicle',
} as const
