/** As they are stored and shown, in every language; whoever finds none that fits writes his own. */
export const VEHICLE_TYPES = [
  'Samochód osobowy',
  'Samochód dostawczy',
  'Samochód ciężarowy',
  'Bus',
  'Mikrobus',
  'Van',
  'Pickup',
  'SUV',
  'Motocykl',
  'Quad',
  'Przyczepa',
  'Naczepa',
  'Maszyna budowlana',
  'Wózek widłowy',
  'Traktor',
]
/** Offered last, never stored. */
export const OTHER_TYPE = 'Inne'
