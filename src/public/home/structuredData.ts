import { SITE_ORIGIN } from '../frame/seo'

/** What search engines are told of the product and its maker. */
export const HOME_JSON_LD = {
  '@context': 'https://schema.org',
  '@graph': [
    {
      '@type': 'SoftwareApplication',
      name: 'Kelmora',
      alternateName: ['Kelmora', 'Program dla gastronomii', 'System POS dla restauracji'],
      description:
        'Program dla gastronomii i system POS dla restauracji. Grafiki pracy, ewidencja czasu NFC, HACCP, magazyn, faktury KSeF. Działa na telefonie, tablecie i komputerze.',
      url: SITE_ORIGIN,
      applicationCategory: 'BusinessApplication',
      applicationSubCategory: 'Restaurant Management Software',
      operatingSystem: 'Web, iOS, Android',
      offers: {
        '@type': 'Offer',
        price: '0',
        priceCurrency: 'PLN',
        description: 'Założenie konta nic nie kosztuje. Pakiety są płatne co miesiąc.',
      },
      featureList: [
        'System POS dla restauracji',
        'Grafiki pracy',
        'Ewidencja czasu pracy NFC',
        'HACCP - kontrola temperatur',
        'Kasa podręczna',
        'Magazyn i zakupy',
        'Faktury KSeF',
        'Flota pojazdów',
        'Szkolenia pracowników',
      ],
    },
    {
      '@type': 'Organization',
      name: 'Kelmora',
      url: SITE_ORIGIN,
      logo: `${SITE_ORIGIN}/app-icon.svg`,
      sameAs: [],
      contactPoint: { '@type': 'ContactPoint', contactType: 'customer service', availableLanguage: 'Polish' },
    },
    { '@type': 'WebSite', name: 'Kelmora', url: SITE_ORIGIN, inLanguage: 'pl-PL' },
  ],
}
