/** The pages that go into one part of the product each. */
export const MODULE_PAGES = [
  [
    '/program-dla-gastronomii',
    'Program dla gastronomii',
    'Kompletny system dla restauracji, barów, pizzerii i kawiarni.',
  ],
  ['/program-dla-restauracji', 'Program dla restauracji', 'Dla restauracji z obsługą kelnerską, mapą stolików i KDS.'],
  [
    '/system-pos-dla-restauracji',
    'System POS dla restauracji',
    'Kasa POS z modyfikatorami, dostawami i drukarką fiskalną.',
  ],
  ['/haccp-w-gastronomii', 'HACCP w gastronomii', 'Cyfrowa dokumentacja Sanepid, monitoring temperatur, czystość.'],
  [
    '/grafik-pracy-w-restauracji',
    'Grafik pracy w restauracji',
    'Generator proponuje grafik miesiąca, Ty go poprawiasz.',
  ],
  [
    '/ewidencja-czasu-pracy-nfc',
    'Ewidencja czasu pracy NFC',
    'Pracownik przykłada telefon, godziny i stawki sumują się same.',
  ],
  ['/faktury-ksef-dla-gastronomii', 'Faktury KSeF', 'Faktura prosto z rachunku w POS, wysyłka do KSeF.'],
  ['/magazyn-dla-gastronomii', 'Magazyn dla gastronomii', 'Stany, dostawy, historia cen i inwentaryzacja telefonem.'],
  ['/rezerwacje-stolikow-online', 'Rezerwacje stolików', 'Kto, o której i przy którym stoliku, na planie sali.'],
  ['/qr-menu-dla-restauracji', 'QR menu', 'Gość skanuje, zamawia i płaci z telefonu.'],
  ['/system-kds-dla-kuchni', 'System KDS dla kuchni', 'Ekran zamiast bonów — kolejka, czasy, uwagi.'],
  ['/integracja-uber-eats-bolt-wolt', 'Integracja dostaw', 'Uber Eats, Bolt, Wolt, Glovo i Pyszne w jednym POS.'],
  [
    '/monitoring-temperatury-czujniki',
    'Monitoring temperatury',
    'Czujniki WiFi wpisują temperatury same. Alert, gdy robi się za ciepło.',
  ],
  ['/kalkulator-food-cost', 'Kalkulator food cost', 'Darmowe narzędzie — policz koszt i marżę dania.'],
  ['/faq', 'FAQ', 'Najczęstsze pytania o cennik, integracje i wdrożenie.'],
] as const
