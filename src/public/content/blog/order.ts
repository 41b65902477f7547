/** The articles of the blog in the order in which they are shown. */
export const blogOrder = [
  'grafiki-pracy-gastronomia',
  'haccp-maly-lokal',
  'kontrola-kosztow-gastronomia',
  'ewidencja-pracownikow-gastronomia',
  'ksef-w-gastronomii-2026',
  'food-cost-restauracja-jak-liczyc',
  'jak-otworzyc-restauracje-krok-po-kroku',
  'porownanie-systemow-pos-2026',
  'bledy-kontrola-sanepid-gastronomia',
  'dostawy-uber-bolt-wolt-glovo-pyszne-porownanie',
  'marketing-restauracji-instagram-google-opinie',
  'jak-zatrudnic-i-zatrzymac-pracownika-gastronomia',
  'kasa-fiskalna-online-novitus-posnet-elzab-2026',
  'menu-engineering-psychologia-cen-restauracja',
  'magazyn-restauracja-jak-ograniczyc-straty',
]
