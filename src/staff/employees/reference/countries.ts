/** Short names of ISO 3166-1 in Polish, Poland first. */
const names = `
PL Polska
AF Afganistan
AL Albania
DZ Algieria
AD Andora
AO Angola
AG Antigua i Barbuda
AR Argentyna
AM Armenia
AU Australia
AT Austria
AZ Azerbejdżan
BS Bahamy
BH Bahrajn
BD Bangladesz
BB Barbados
BE Belgia
BZ Belize
BJ Benin
BT Bhutan
BY Białoruś
BO Boliwia
BA Bośnia i Hercegowina
BW Botswana
BR Brazylia
BN Brunei
BG Bułgaria
BF Burkina Faso
BI Burundi
CL Chile
CN Chiny
HR Chorwacja
CY Cypr
TD Czad
ME Czarnogóra
CZ Czechy
DK Dania
CD Demokratyczna Republika Konga
DM Dominika
DO Dominikana
DJ Dżibuti
EG Egipt
EC Ekwador
ER Erytrea
EE Estonia
SZ Eswatini
ET Etiopia
FJ Fidżi
PH Filipiny
FI Finlandia
FR Francja
GA Gabon
GM Gambia
GH Ghana
GR Grecja
GD Grenada
GE Gruzja
GY Gujana
GT Gwatemala
GN Gwinea
GW Gwinea Bissau
GQ Gwinea Równikowa
HT Haiti
ES Hiszpania
NL Holandia
HN Honduras
IN Indie
ID Indonezja
IQ Irak
IR Iran
IE Irlandia
IS Islandia
IL Izrael
JM Jamajka
JP Japonia
YE Jemen
JO Jordania
KH Kambodża
CM Kamerun
CA Kanada
QA Katar
KZ Kazachstan
KE Kenia
KG Kirgistan
KI Kiribati
CO Kolumbia
KM Komory
CG Kongo
KR Korea Południowa
KP Korea Północna
CR Kostaryka
CU Kuba
KW Kuwejt
LA Laos
LS Lesotho
LB Liban
LR Liberia
LY Libia
LI Liechtenstein
LT Litwa
LU Luksemburg
LV Łotwa
MK Macedonia Północna
MG Madagaskar
MW Malawi
MV Malediwy
MY Malezja
ML Mali
MT Malta
MA Maroko
MR Mauretania
MU Mauritius
MX Meksyk
FM Mikronezja
MM Mjanma
MD Mołdawia
MC Monako
MN Mongolia
MZ Mozambik
NA Namibia
NR Nauru
NP Nepal
DE Niemcy
NE Niger
NG Nigeria
NI Nikaragua
NO Norwegia
NZ Nowa Zelandia
OM Oman
PK Pakistan
PW Palau
PA Panama
PG Papua-Nowa Gwinea
PY Paragwaj
PE Peru
PT Portugalia
ZA Republika Południowej Afryki
CF Republika Środkowoafrykańska
CV Republika Zielonego Przylądka
RU Rosja
RO Rumunia
RW Rwanda
KN Saint Kitts i Nevis
LC Saint Lucia
VC Saint Vincent i Grenadyny
SV Salwador
WS Samoa
SM San Marino
SN Senegal
RS Serbia
SC Seszele
SL Sierra Leone
SG Singapur
SK Słowacja
SI Słowenia
SO Somalia
LK Sri Lanka
US Stany Zjednoczone
SD Sudan
SS Sudan Południowy
SR Surinam
SY Syria
CH Szwajcaria
SE Szwecja
TJ Tadżykistan
TH Tajlandia
TW Tajwan
TZ Tanzania
TL Timor Wschodni
TG Togo
TO Tonga
TT Trynidad i Tobago
TN Tunezja
TR Turcja
TM Turkmenistan
TV Tuvalu
UG Uganda
UA Ukraina
UY Urugwaj
UZ Uzbekistan
VU Vanuatu
VA Watykan
VE Wenezuela
HU Węgry
GB Wielka Brytania
VN Wietnam
IT Włochy
CI Wybrzeże Kości Słoniowej
BV Wyspa Bouveta
CX Wyspa Bożego Narodzenia
IM Wyspa Man
SH Wyspa Świętej Heleny
AX Wyspy Alandzkie
CK Wyspy Cooka
VI Wyspy Dziewicze Stanów Zjednoczonych
HM Wyspy Heard i McDonalda
CC Wyspy Kokosowe
MH Wyspy Marshalla
FO Wyspy Owcze
SB Wyspy Salomona
ST Wyspy Świętego Tomasza i Książęca
ZM Zambia
ZW Zimbabwe
AE Zjednoczone Emiraty Arabskie`

/** What citizenship and the country of an address are chosen from. */
export const countryOptions: readonly { value: string; label: string }[] = names
  .trim()
  .split('\n')
  .map((line) => ({ value: line.slice(0, 2), label: line.slice(3) }))
