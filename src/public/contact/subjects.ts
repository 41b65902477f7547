export const SUBJECTS = {
  demo: 'Chcę zobaczyć demo',
  pricing: 'Pytanie o cennik',
  support: 'Pomoc techniczna',
  partnership: 'Współpraca',
  other: 'Inne',
}
