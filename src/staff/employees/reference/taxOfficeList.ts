/**
 * The tax offices of Poland by the towns in which they sit: "w Bolesławcu" stands for "Urząd Skarbowy w Bolesławcu". The
 * third Masovian office sits in Radom and is listed where its like are looked for.
 */
export const offices = `
= DS Dolnośląskie
Wrocław: Urząd Skarbowy Wrocław-Krzyki; Urząd Skarbowy Wrocław-Psie Pole; Urząd Skarbowy Wrocław-Fabryczna; Urząd Skarbowy Wrocław-Stare Miasto; Urząd Skarbowy Wrocław-Śródmieście; Pierwszy Urząd Skarbowy we Wrocławiu; Dolnośląski Urząd Skarbowy we Wrocławiu
Bolesławiec: w Bolesławcu
Bystrzyca Kłodzka: w Bystrzycy Kłodzkiej
Dzierżoniów: w Dzierżoniowie
Głogów: w Głogowie
Góra: w Górze
Jawor: w Jaworze
Jelenia Góra: w Jeleniej Górze
Kamienna Góra: w Kamiennej Górze
Kłodzko: w Kłodzku
Legnica: w Legnicy
Lubań: w Lubaniu
Lubin: w Lubinie
Lwówek Śląski: w Lwówku Śląskim
Milicz: w Miliczu
Nowa Ruda: w Nowej Rudzie
Oleśnica: w Oleśnicy
Oława: w Oławie
Polkowice: w Polkowicach
Strzelin: w Strzelinie
Środa Śląska: w Środzie Śląskiej
Świdnica: w Świdnicy
Trzebnica: w Trzebnicy
Wałbrzych: w Wałbrzychu
Wołów: w Wołowie
Ząbkowice Śląskie: w Ząbkowicach Śląskich
Zgorzelec: w Zgorzelcu
Złotoryja: w Złotoryi
= KP Kujawsko-Pomorskie
Bydgoszcz: Pierwszy Urząd Skarbowy w Bydgoszczy; Drugi Urząd Skarbowy w Bydgoszczy; Trzeci Urząd Skarbowy w Bydgoszczy; Kujawsko-Pomorski Urząd Skarbowy w Bydgoszczy
Aleksandrów Kujawski: w Aleksandrowie Kujawskim
Brodnica: w Brodnicy
Chełmno: w Chełmnie
Golub-Dobrzyń: w Golubiu-Dobrzyniu
Grudziądz: w Grudziądzu
Inowrocław: w Inowrocławiu
Lipno: w Lipnie
Mogilno: w Mogilnie
Nakło nad Notecią: w Nakle nad Notecią
Radziejów: w Radziejowie
Rypin: w Rypinie
Sępólno Krajeńskie: w Sępólnie Krajeńskim
Świecie: w Świeciu
Toruń: Pierwszy Urząd Skarbowy w Toruniu; Drugi Urząd Skarbowy w Toruniu
Tuchola: w Tucholi
Wąbrzeźno: w Wąbrzeźnie
Włocławek: we Włocławku
Żnin: w Żninie
= LU Lubelskie
Lublin: Pierwszy Urząd Skarbowy w Lublinie; Drugi Urząd Skarbowy w Lublinie; Trzeci Urząd Skarbowy w Lublinie; Lubelski Urząd Skarbowy w Lublinie
Biała Podlaska: w Białej Podlaskiej
Biłgoraj: w Biłgoraju
Chełm: w Chełmie
Hrubieszów: w Hrubieszowie
Janów Lubelski: w Janowie Lubelskim
Krasnystaw: w Krasnymstawie
Kraśnik: w Kraśniku
Lubartów: w Lubartowie
Łęczna: w Łęcznej
Łuków: w Łukowie
Opole Lubelskie: w Opolu Lubelskim
Parczew: w Parczewie
Puławy: w Puławach
Radzyń Podlaski: w Radzyniu Podlaskim
Ryki: w Rykach
Tomaszów Lubelski: w Tomaszowie Lubelskim
Włodawa: we Włodawie
Zamość: w Zamościu
= LB Lubuskie
Gorzów Wielkopolski: w Gorzowie Wielkopolskim
Zielona Góra: Pierwszy Urząd Skarbowy w Zielonej Górze; Drugi Urząd Skarbowy w Zielonej Górze; Lubuski Urząd Skarbowy w Zielonej Górze
Drezdenko: w Drezdenku
Krosno Odrzańskie: w Krośnie Odrzańskim
Międzyrzecz: w Międzyrzeczu
Nowa Sól: w Nowej Soli
Słubice: w Słubicach
Sulęcin: w Sulęcinie
Świebodzin: w Świebodzinie
Wschowa: we Wschowie
Żagań: w Żaganiu
Żary: w Żarach
= LD Łódzkie
Łódź: Pierwszy Urząd Skarbowy Łódź - Bałuty; Drugi Urząd Skarbowy Łódź - Bałuty; Pierwszy Urząd Skarbowy Łódź - Górna; Drugi Urząd Skarbowy Łódź - Górna; Urząd Skarbowy Łódź - Polesie; Urząd Skarbowy Łódź - Śródmieście; Urząd Skarbowy Łódź - Widzew; Łódzki Urząd Skarbowy w Łodzi
Bełchatów: w Bełchatowie
Brzeziny: w Brzezinach
Głowno: w Głownie
Kutno: w Kutnie
Łask: w Łasku
Łęczyca: w Łęczycy
Łowicz: w Łowiczu
Opoczno: w Opocznie
Pabianice: w Pabianicach
Pajęczno: w Pajęcznie
Piotrków Trybunalski: w Piotrkowie Trybunalskim
Poddębice: w Poddębicach
Radomsko: w Radomsku
Rawa Mazowiecka: w Rawie Mazowieckiej
Sieradz: w Sieradzu
Skierniewice: w Skierniewicach
Tomaszów Mazowiecki: w Tomaszowie Mazowieckim
Wieluń: w Wieluniu
Wieruszów: w Wieruszowie
Zduńska Wola: w Zduńskiej Woli
Zgierz: w Zgierzu
= MA Małopolskie
Kraków: Pierwszy Urząd Skarbowy Kraków; Drugi Urząd Skarbowy Kraków; Urząd Skarbowy Kraków - Krowodrza; Urząd Skarbowy Kraków - Nowa Huta; Urząd Skarbowy Kraków - Podgórze; Urząd Skarbowy Kraków - Prądnik; Urząd Skarbowy Kraków - Stare Miasto; Urząd Skarbowy Kraków - Śródmieście; Małopolski Urząd Skarbowy w Krakowie
Bochnia: w Bochni
Brzesko: w Brzesku
Chrzanów: w Chrzanowie
Dąbrowa Tarnowska: w Dąbrowie Tarnowskiej
Gorlice: w Gorlicach
Limanowa: w Limanowej
Miechów: w Miechowie
Myślenice: w Myślenicach
Nowy Sącz: w Nowym Sączu
Nowy Targ: w Nowym Targu
Olkusz: w Olkuszu
Oświęcim: w Oświęcimiu
Proszowice: w Proszowicach
Sucha Beskidzka: w Suchej Beskidzkiej
Tarnów: Pierwszy Urząd Skarbowy w Tarnowie; Drugi Urząd Skarbowy w Tarnowie
Wadowice: w Wadowicach
Wieliczka: w Wieliczce
Zakopane: w Zakopanem
= MZ Mazowieckie
Warszawa: Pierwszy Mazowiecki Urząd Skarbowy w Warszawie; Drugi Mazowiecki Urząd Skarbowy w Warszawie; Trzeci Mazowiecki Urząd Skarbowy w Radomiu; Pierwszy Urząd Skarbowy Warszawa - Śródmieście; Drugi Urząd Skarbowy Warszawa - Śródmieście; Trzeci Urząd Skarbowy Warszawa - Śródmieście; Urząd Skarbowy Warszawa - Bemowo; Urząd Skarbowy Warszawa - Bielany; Urząd Skarbowy Warszawa - Mokotów; Urząd Skarbowy Warszawa - Praga; Urząd Skarbowy Warszawa - Targówek; Urząd Skarbowy Warszawa - Ursynów; Urząd Skarbowy Warszawa - Wawer; Urząd Skarbowy Warszawa - Wola
Białobrzegi: w Białobrzegach
Ciechanów: w Ciechanowie
Garwolin: w Garwolinie
Gostynin: w Gostyninie
Grodzisk Mazowiecki: w Grodzisku Mazowieckim
Grójec: w Grójcu
Kozienice: w Kozienicach
Legionowo: w Legionowie
Lipsko: w Lipsku
Łosice: w Łosicach
Maków Mazowiecki: w Makowie Mazowieckim
Mińsk Mazowiecki: w Mińsku Mazowieckim
Mława: w Mławie
Nowy Dwór Mazowiecki: w Nowym Dworze Mazowieckim
Ostrołęka: w Ostrołęce
Ostrów Mazowiecka: w Ostrowi Mazowieckiej
Otwock: w Otwocku
Piaseczno: w Piasecznie
Płock: w Płocku
Płońsk: w Płońsku
Pruszków: w Pruszkowie
Przasnysz: w Przasnyszu
Przysucha: w Przysusze
Pułtusk: w Pułtusku
Radom: Pierwszy Urząd Skarbowy w Radomiu; Drugi Urząd Skarbowy w Radomiu
Siedlce: w Siedlcach
Sierpc: w Sierpcu
Sochaczew: w Sochaczewie
Sokołów Podlaski: w Sokołowie Podlaskim
Szydłowiec: w Szydłowcu
Węgrów: w Węgrowie
Wołomin: w Wołominie
Wyszków: w Wyszkowie
Zwoleń: w Zwoleniu
Żuromin: w Żurominie
Żyrardów: w Żyrardowie
= OP Opolskie
Opole: Pierwszy Urząd Skarbowy w Opolu; Drugi Urząd Skarbowy w Opolu; Opolski Urząd Skarbowy w Opolu
Brzeg: w Brzegu
Głubczyce: w Głubczycach
Kędzierzyn-Koźle: w Kędzierzynie-Koźlu
Kluczbork: w Kluczborku
Krapkowice: w Krapkowicach
Namysłów: w Namysłowie
Nysa: w Nysie
Olesno: w Oleśnie
Prudnik: w Prudniku
Strzelce Opolskie: w Strzelcach Opolskich
= PK Podkarpackie
Rzeszów: Pierwszy Urząd Skarbowy w Rzeszowie; Drugi Urząd Skarbowy w Rzeszowie; Podkarpacki Urząd Skarbowy w Rzeszowie
Brzozów: w Brzozowie
Dębica: w Dębicy
Jarosław: w Jarosławiu
Jasło: w Jaśle
Kolbuszowa: w Kolbuszowej
Krosno: w Krośnie
Lesko: w Lesku
Leżajsk: w Leżajsku
Lubaczów: w Lubaczowie
Łańcut: w Łańcucie
Mielec: w Mielcu
Nisko: w Nisku
Przemyśl: w Przemyślu
Przeworsk: w Przeworsku
Ropczyce: w Ropczycach
Sanok: w Sanoku
Stalowa Wola: w Stalowej Woli
Strzyżów: w Strzyżowie
Tarnobrzeg: w Tarnobrzegu
Ustrzyki Dolne: w Ustrzykach Dolnych
= PD Podlaskie
Białystok: Pierwszy Urząd Skarbowy w Białymstoku; Drugi Urząd Skarbowy w Białymstoku; Podlaski Urząd Skarbowy w Białymstoku
Augustów: w Augustowie
Bielsk Podlaski: w Bielsku Podlaskim
Grajewo: w Grajewie
Hajnówka: w Hajnówce
Kolno: w Kolnie
Łomża: w Łomży
Mońki: w Mońkach
Sejny: w Sejnach
Siemiatycze: w Siemiatyczach
Sokółka: w Sokółce
Suwałki: w Suwałkach
Wysokie Mazowieckie: w Wysokiem Mazowieckiem
Zambrów: w Zambrowie
= PM Pomorskie
Gdańsk: Pierwszy Urząd Skarbowy w Gdańsku; Drugi Urząd Skarbowy w Gdańsku; Trzeci Urząd Skarbowy w Gdańsku; Pomorski Urząd Skarbowy w Gdańsku
Bytów: w Bytowie
Chojnice: w Chojnicach
Człuchów: w Człuchowie
Gdynia: Pierwszy Urząd Skarbowy w Gdyni; Drugi Urząd Skarbowy w Gdyni
Kartuzy: w Kartuzach
Kościerzyna: w Kościerzynie
Kwidzyn: w Kwidzynie
Lębork: w Lęborku
Malbork: w Malborku
Pruszcz Gdański: w Pruszczu Gdańskim
Puck: w Pucku
Słupsk: w Słupsku
Sopot: w Sopocie
Starogard Gdański: w Starogardzie Gdańskim
Tczew: w Tczewie
Wejherowo: w Wejherowie
= SL Śląskie
Katowice: Pierwszy Urząd Skarbowy w Katowicach; Drugi Urząd Skarbowy w Katowicach
Będzin: w Będzinie
Bielsko-Biała: Pierwszy Urząd Skarbowy w Bielsku-Białej; Drugi Urząd Skarbowy w Bielsku-Białej; Drugi Śląski Urząd Skarbowy w Bielsku-Białej; w Bielsku-Białej
Bytom: w Bytomiu
Chorzów: w Chorzowie
Cieszyn: w Cieszynie
Czechowice-Dziedzice: w Czechowicach-Dziedzicach
Częstochowa: Pierwszy Urząd Skarbowy w Częstochowie; Drugi Urząd Skarbowy w Częstochowie
Dąbrowa Górnicza: w Dąbrowie Górniczej
Gliwice: Pierwszy Urząd Skarbowy w Gliwicach; Drugi Urząd Skarbowy w Gliwicach
Jastrzębie-Zdrój: w Jastrzębiu-Zdroju
Jaworzno: w Jaworznie
Kłobuck: w Kłobucku
Lubliniec: w Lublińcu
Mikołów: w Mikołowie
Mysłowice: w Mysłowicach
Myszków: w Myszkowie
Piekary Śląskie: w Piekarach Śląskich
Pszczyna: w Pszczynie
Racibórz: w Raciborzu
Ruda Śląska: w Rudzie Śląskiej
Rybnik: w Rybniku
Siemianowice Śląskie: w Siemianowicach Śląskich
Sosnowiec: w Sosnowcu; Pierwszy Śląski Urząd Skarbowy w Sosnowcu
Tarnowskie Góry: w Tarnowskich Górach
Tychy: w Tychach
Wodzisław Śląski: w Wodzisławiu Śląskim
Zabrze: w Zabrzu
Zawiercie: w Zawierciu
Żory: w Żorach
Żywiec: w Żywcu
= SK Świętokrzyskie
Kielce: Pierwszy Urząd Skarbowy w Kielcach; Drugi Urząd Skarbowy w Kielcach; Świętokrzyski Urząd Skarbowy w Kielcach
Busko-Zdrój: w Busku-Zdroju
Jędrzejów: w Jędrzejowie
Kazimierza Wielka: w Kazimierzy Wielkiej
Końskie: w Końskich
Opatów: w Opatowie
Ostrowiec Świętokrzyski: w Ostrowcu Świętokrzyskim
Pińczów: w Pińczowie
Sandomierz: w Sandomierzu
Skarżysko-Kamienna: w Skarżysku-Kamiennej
Starachowice: w Starachowicach
Staszów: w Staszowie
Włoszczowa: we Włoszczowie
= WN Warmińsko-Mazurskie
Olsztyn: w Olsztynie; Warmińsko-Mazurski Urząd Skarbowy w Olsztynie
Bartoszyce: w Bartoszycach
Braniewo: w Braniewie
Działdowo: w Działdowie
Elbląg: w Elblągu
Ełk: w Ełku
Giżycko: w Giżycku
Iława: w Iławie
Kętrzyn: w Kętrzynie
Nidzica: w Nidzicy
Nowe Miasto Lubawskie: w Nowym Mieście Lubawskim
Olecko: w Olecku
Ostróda: w Ostródzie
Pisz: w Piszu
Szczytno: w Szczytnie
= WP Wielkopolskie
Poznań: Urząd Skarbowy Poznań - Grunwald; Urząd Skarbowy Poznań - Jeżyce; Urząd Skarbowy Poznań - Nowe Miasto; Urząd Skarbowy Poznań - Wilda; Urząd Skarbowy Poznań - Winogrady; Pierwszy Wielkopolski Urząd Skarbowy w Poznaniu
Chodzież: w Chodzieży
Czarnków: w Czarnkowie
Gniezno: w Gnieźnie
Gostyń: w Gostyniu
Grodzisk Wielkopolski: w Grodzisku Wielkopolskim
Jarocin: w Jarocinie
Kalisz: Pierwszy Urząd Skarbowy w Kaliszu; Drugi Urząd Skarbowy w Kaliszu; Drugi Wielkopolski Urząd Skarbowy w Kaliszu
Kępno: w Kępnie
Koło: w Kole
Konin: w Koninie
Kościan: w Kościanie
Krotoszyn: w Krotoszynie
Leszno: w Lesznie
Międzychód: w Międzychodzie
Nowy Tomyśl: w Nowym Tomyślu
Ostrów Wielkopolski: w Ostrowie Wielkopolskim
Ostrzeszów: w Ostrzeszowie
Piła: w Pile
Pleszew: w Pleszewie
Rawicz: w Rawiczu
Słupca: w Słupcy
Szamotuły: w Szamotułach
Śrem: w Śremie
Środa Wielkopolska: w Środzie Wielkopolskiej
Turek: w Turku
Wągrowiec: w Wągrowcu
Wolsztyn: w Wolsztynie
Września: we Wrześni
Złotów: w Złotowie
= ZP Zachodniopomorskie
Szczecin: Pierwszy Urząd Skarbowy w Szczecinie; Drugi Urząd Skarbowy w Szczecinie; Trzeci Urząd Skarbowy w Szczecinie; Zachodniopomorski Urząd Skarbowy w Szczecinie
Białogard: w Białogardzie
Choszczno: w Choszcznie
Drawsko Pomorskie: w Drawsku Pomorskim
Goleniów: w Goleniowie
Gryfice: w Gryficach
Gryfino: w Gryfinie
Kamień Pomorski: w Kamieniu Pomorskim
Kołobrzeg: w Kołobrzegu
Koszalin: Pierwszy Urząd Skarbowy w Koszalinie; Drugi Urząd Skarbowy w Koszalinie
Myślibórz: w Myśliborzu
Pyrzyce: w Pyrzycach
Stargard: w Stargardzie
Szczecinek: w Szczecinku
Świnoujście: w Świnoujściu
Wałcz: w Wałczu
`
