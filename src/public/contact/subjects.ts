export const SUBJECTS = {
  demo: 'Chcę zobaczyć demo',
  pricing: 'Pytanie o cennik',
  support: 'Pomoc techniczna',
  partnership: 'Współpraca',
  other: 'Inne',
}

/** The form of the contact page, with its subject chosen. */
export const DEMO_FORM = '/kontakt?temat=demo#napisz'
