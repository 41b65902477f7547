/** What the `features` of an article lead to: the name of the page, and what one finds there. */
export const featurePages: Readonly<Record<string, readonly [name: string, text: string]>> = {
  '/system-pos-dla-restauracji': ['System POS', 'Sprzedaż, paragony i płatności na ekranie dotykowym.'],
  '/haccp-w-gastronomii': ['HACCP w gastronomii', 'Rejestry, które wypełniasz w telefonie, i raport na kontrolę.'],
  '/grafik-pracy-w-restauracji': ['Grafik pracy', 'Zmiany, dyspozycyjność i zastępstwa w jednym kalendarzu.'],
  '/ewidencja-czasu-pracy-nfc': ['Ewidencja czasu NFC', 'Wejścia i wyjścia zapisane w chwili, gdy się zdarzają.'],
  '/faktury-ksef-dla-gastronomii': ['Faktury KSeF', 'Wystawianie i odbieranie faktur bez przepisywania.'],
  '/magazyn-dla-gastronomii': ['Magazyn', 'Stany, dostawy i inwentaryzacja.'],
  '/rezerwacje-stolikow-online': ['Rezerwacje stolików', 'Kto przychodzi, kiedy i do którego stolika.'],
  '/qr-menu-dla-restauracji': ['QR menu', 'Menu, które gość otwiera w telefonie.'],
  '/system-kds-dla-kuchni': ['System KDS', 'Zamówienia na ekranie w kuchni, najstarsze z przodu.'],
  '/integracja-uber-eats-bolt-wolt': ['Integracja dostaw', 'Zamówienia z platform obok zamówień z sali.'],
  '/monitoring-temperatury-czujniki': [
    'Czujniki temperatur',
    'Pomiary bez chodzenia z termometrem i alert, gdy coś się grzeje.',
  ],
  '/kasa-podreczna-kp-kw': ['Kasa podręczna', 'Wpłaty KP, wypłaty KW i saldo, które z nich wynika.'],
  '/szkolenia-pracownikow-online': ['Szkolenia online', 'Lekcje i test dla nowej osoby.'],
  '/kalkulator-food-cost': ['Kalkulator food cost', 'Policz koszt składników jednego dania.'],
  '/kalkulator-marzy-dania': ['Kalkulator marży', 'Sprawdź, ile zostaje z ceny dania.'],
  '/kalkulator-kosztow-pracownika': ['Koszt pracownika', 'Sprawdź, ile kosztuje etat albo zlecenie.'],
}
