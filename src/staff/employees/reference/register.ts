/**
 * The division of Poland as the territorial register TERYT has had it since 1 January 2024: after "=" a voivodeship, below
 * it its counties with their municipalities. A town with the rights of a county stands alone, being its own municipality.
 * "*" marks a rural municipality that surrounds the town of the same name and does not include it. Compiled with the help
 * of GeoNames (geonames.org, CC BY 4.0).
 */
export const register = `
= dolnośląskie
bolesławiecki: Bolesławiec, Bolesławiec*, Gromadka, Nowogrodziec, Osiecznica, Warta Bolesławiecka
dzierżoniowski: Bielawa, Dzierżoniów, Dzierżoniów*, Łagiewniki, Niemcza, Pieszyce, Piława Górna
głogowski: Głogów, Głogów*, Jerzmanowa, Kotla, Pęcław, Żukowice
górowski: Góra, Jemielno, Niechlów, Wąsosz
jaworski: Bolków, Jawor, Męcinka, Mściwojów, Paszowice, Wądroże Wielkie
Jelenia Góra
kamiennogórski: Kamienna Góra, Kamienna Góra*, Lubawka, Marciszów
karkonoski: Janowice Wielkie, Jeżów Sudecki, Karpacz, Kowary, Mysłakowice, Piechowice, Podgórzyn, Stara Kamienica, Szklarska Poręba
kłodzki: Bystrzyca Kłodzka, Duszniki-Zdrój, Kłodzko, Kłodzko*, Kudowa-Zdrój, Lądek-Zdrój, Lewin Kłodzki, Międzylesie, Nowa Ruda, Nowa Ruda*, Polanica-Zdrój, Radków, Stronie Śląskie, Szczytna
Legnica
legnicki: Chojnów, Chojnów*, Krotoszyce, Kunice, Legnickie Pole, Miłkowice, Prochowice, Ruja
lubański: Leśna, Lubań, Lubań*, Olszyna, Platerówka, Siekierczyn, Świeradów-Zdrój
lubiński: Lubin, Lubin*, Rudna, Ścinawa
lwówecki: Gryfów Śląski, Lubomierz, Lwówek Śląski, Mirsk, Wleń
milicki: Cieszków, Krośnice, Milicz
oleśnicki: Bierutów, Dobroszyce, Dziadowa Kłoda, Międzybórz, Oleśnica, Oleśnica*, Syców, Twardogóra
oławski: Domaniów, Jelcz-Laskowice, Oława, Oława*
polkowicki: Chocianów, Gaworzyce, Grębocice, Polkowice, Przemków, Radwanice
strzeliński: Borów, Kondratowice, Przeworno, Strzelin, Wiązów
średzki: Kostomłoty, Malczyce, Miękinia, Środa Śląska, Udanin
świdnicki: Dobromierz, Jaworzyna Śląska, Marcinowice, Strzegom, Świdnica, Świdnica*, Świebodzice, Żarów
trzebnicki: Oborniki Śląskie, Prusice, Trzebnica, Wisznia Mała, Zawonia, Żmigród
Wałbrzych
wałbrzyski: Boguszów-Gorce, Czarny Bór, Głuszyca, Jedlina-Zdrój, Mieroszów, Stare Bogaczowice, Szczawno-Zdrój, Walim
wołowski: Brzeg Dolny, Wińsko, Wołów
Wrocław
wrocławski: Czernica, Długołęka, Jordanów Śląski, Kąty Wrocławskie, Kobierzyce, Mietków, Siechnice, Sobótka, Żórawina
ząbkowicki: Bardo, Ciepłowody, Kamieniec Ząbkowicki, Stoszowice, Ząbkowice Śląskie, Ziębice, Złoty Stok
zgorzelecki: Bogatynia, Pieńsk, Sulików, Węgliniec, Zawidów, Zgorzelec, Zgorzelec*
złotoryjski: Pielgrzymka, Świerzawa, Wojcieszów, Zagrodno, Złotoryja, Złotoryja*
= kujawsko-pomorskie
aleksandrowski: Aleksandrów Kujawski, Aleksandrów Kujawski*, Bądkowo, Ciechocinek, Koneck, Nieszawa, Raciążek, Waganiec, Zakrzewo
brodnicki: Bartniczka, Bobrowo, Brodnica, Brodnica*, Brzozie, Górzno, Jabłonowo Pomorskie, Osiek, Świedziebnia, Zbiczno
bydgoski: Białe Błota, Dąbrowa Chełmińska, Dobrcz, Koronowo, Nowa Wieś Wielka, Osielsko, Sicienko, Solec Kujawski
Bydgoszcz
chełmiński: Chełmno, Chełmno*, Kijewo Królewskie, Lisewo, Papowo Biskupie, Stolno, Unisław
golubsko-dobrzyński: Ciechocin, Golub-Dobrzyń, Golub-Dobrzyń*, Kowalewo Pomorskie, Radomin, Zbójno
Grudziądz
grudziądzki: Grudziądz, Gruta, Łasin, Radzyń Chełmiński, Rogóźno, Świecie nad Osą
inowrocławski: Dąbrowa Biskupia, Gniewkowo, Inowrocław, Inowrocław*, Janikowo, Kruszwica, Pakość, Rojewo, Złotniki Kujawskie
lipnowski: Bobrowniki, Chrostkowo, Dobrzyń nad Wisłą, Kikół, Lipno, Lipno*, Skępe, Tłuchowo, Wielgie
mogileński: Dąbrowa, Jeziora Wielkie, Mogilno, Strzelno
nakielski: Kcynia, Mrocza, Nakło nad Notecią, Sadki, Szubin
radziejowski: Bytoń, Dobre, Osięciny, Piotrków Kujawski, Radziejów, Radziejów*, Topólka
rypiński: Brzuze, Rogowo, Rypin, Rypin*, Skrwilno, Wąpielsk
sępoleński: Kamień Krajeński, Sępólno Krajeńskie, Sośno, Więcbork
świecki: Bukowiec, Dragacz, Drzycim, Jeżewo, Lniano, Nowe, Osie, Pruszcz, Świecie, Świekatowo, Warlubie
Toruń
toruński: Chełmża, Chełmża*, Czernikowo, Lubicz, Łubianka, Łysomice, Obrowo, Wielka Nieszawka, Zławieś Wielka
tucholski: Cekcyn, Gostycyn, Kęsowo, Lubiewo, Śliwice, Tuchola
wąbrzeski: Dębowa Łąka, Książki, Płużnica, Wąbrzeźno, Wąbrzeźno*
Włocławek
włocławski: Baruchowo, Boniewo, Brześć Kujawski, Choceń, Chodecz, Fabianki, Izbica Kujawska, Kowal, Kowal*, Lubanie, Lubień Kujawski, Lubraniec, Włocławek
żniński: Barcin, Gąsawa, Janowiec Wielkopolski, Łabiszyn, Rogowo, Żnin
= lubelskie
bialski: Biała Podlaska, Drelów, Janów Podlaski, Kodeń, Konstantynów, Leśna Podlaska, Łomazy, Międzyrzec Podlaski, Międzyrzec Podlaski*, Piszczac, Rokitno, Rossosz, Sławatycze, Sosnówka, Terespol, Terespol*, Tuczna, Wisznice, Zalesie
Biała Podlaska
biłgorajski: Aleksandrów, Biłgoraj, Biłgoraj*, Biszcza, Frampol, Goraj, Józefów, Księżpol, Łukowa, Obsza, Potok Górny, Tarnogród, Tereszpol, Turobin
Chełm
chełmski: Białopole, Chełm, Dorohusk, Dubienka, Kamień, Leśniowice, Rejowiec, Rejowiec Fabryczny, Rejowiec Fabryczny*, Ruda-Huta, Sawin, Siedliszcze, Wierzbica, Wojsławice, Żmudź
hrubieszowski: Dołhobyczów, Horodło, Hrubieszów, Hrubieszów*, Mircze, Trzeszczany, Uchanie, Werbkowice
janowski: Batorz, Chrzanów, Dzwola, Godziszów, Janów Lubelski, Modliborzyce, Potok Wielki
krasnostawski: Fajsławice, Gorzków, Izbica, Krasnystaw, Krasnystaw*, Kraśniczyn, Łopiennik Górny, Rudnik, Siennica Różana, Żółkiewka
kraśnicki: Annopol, Dzierzkowice, Gościeradów, Kraśnik, Kraśnik*, Szastarka, Trzydnik Duży, Urzędów, Wilkołaz, Zakrzówek
lubartowski: Abramów, Firlej, Jeziorzany, Kamionka, Kock, Lubartów, Lubartów*, Michów, Niedźwiada, Ostrów Lubelski, Ostrówek, Serniki, Uścimów
lubelski: Bełżyce, Borzechów, Bychawa, Garbów, Głusk, Jabłonna, Jastków, Konopnica, Krzczonów, Niedrzwica Duża, Niemce, Strzyżewice, Wojciechów, Wólka, Wysokie, Zakrzew
Lublin
łęczyński: Cyców, Ludwin, Łęczna, Milejów, Puchaczów, Spiczyn
łukowski: Adamów, Krzywda, Łuków, Łuków*, Serokomla, Stanin, Stoczek Łukowski, Stoczek Łukowski*, Trzebieszów, Wojcieszków, Wola Mysłowska
opolski: Chodel, Józefów nad Wisłą, Karczmiska, Łaziska, Opole Lubelskie, Poniatowa, Wilków
parczewski: Dębowa Kłoda, Jabłoń, Milanów, Parczew, Podedwórze, Siemień, Sosnowica
puławski: Baranów, Janowiec, Kazimierz Dolny, Końskowola, Kurów, Markuszów, Nałęczów, Puławy, Puławy*, Wąwolnica, Żyrzyn
radzyński: Borki, Czemierniki, Kąkolewnica, Komarówka Podlaska, Radzyń Podlaski, Radzyń Podlaski*, Ulan-Majorat, Wohyń
rycki: Dęblin, Kłoczew, Nowodwór, Ryki, Stężyca, Ułęż
świdnicki: Mełgiew, Piaski, Rybczewice, Świdnik, Trawniki
tomaszowski: Bełżec, Jarczów, Krynice, Lubycza Królewska, Łaszczów, Rachanie, Susiec, Tarnawatka, Telatyn, Tomaszów Lubelski, Tomaszów Lubelski*, Tyszowce, Ulhówek
włodawski: Hanna, Hańsk, Stary Brus, Urszulin, Włodawa, Włodawa*, Wola Uhruska, Wyryki
zamojski: Adamów, Grabowiec, Komarów-Osada, Krasnobród, Łabunie, Miączyn, Nielisz, Radecznica, Sitno, Skierbieszów, Stary Zamość, Sułów, Szczebrzeszyn, Zamość, Zwierzyniec
Zamość
= lubuskie
gorzowski: Bogdaniec, Deszczno, Kłodawa, Kostrzyn nad Odrą, Lubiszyn, Santok, Witnica
Gorzów Wielkopolski
krośnieński: Bobrowice, Bytnica, Dąbie, Gubin, Gubin*, Krosno Odrzańskie, Maszewo
międzyrzecki: Bledzew, Międzyrzecz, Przytoczna, Pszczew, Skwierzyna, Trzciel
nowosolski: Bytom Odrzański, Kolsko, Kożuchów, Nowa Sól, Nowa Sól*, Nowe Miasteczko, Otyń, Siedlisko
słubicki: Cybinka, Górzyca, Ośno Lubuskie, Rzepin, Słubice
strzelecko-drezdenecki: Dobiegniew, Drezdenko, Stare Kurowo, Strzelce Krajeńskie, Zwierzyń
sulęciński: Krzeszyce, Lubniewice, Słońsk, Sulęcin, Torzym
świebodziński: Lubrza, Łagów, Skąpe, Szczaniec, Świebodzin, Zbąszynek
wschowski: Sława, Szlichtyngowa, Wschowa
Zielona Góra
zielonogórski: Babimost, Bojadła, Czerwieńsk, Kargowa, Nowogród Bobrzański, Sulechów, Świdnica, Trzebiechów, Zabór
żagański: Brzeźnica, Gozdnica, Iłowa, Małomice, Niegosławice, Szprotawa, Wymiarki, Żagań, Żagań*
żarski: Brody, Jasień, Lipinki Łużyckie, Lubsko, Łęknica, Przewóz, Trzebiel, Tuplice, Żary, Żary*
= łódzkie
bełchatowski: Bełchatów, Bełchatów*, Drużbice, Kleszczów, Kluki, Rusiec, Szczerców, Zelów
brzeziński: Brzeziny, Brzeziny*, Dmosin, Jeżów, Rogów
kutnowski: Bedlno, Dąbrowice, Krośniewice, Krzyżanów, Kutno, Kutno*, Łanięta, Nowe Ostrowy, Oporów, Strzelce, Żychlin
łaski: Buczek, Łask, Sędziejowice, Widawa, Wodzierady
łęczycki: Daszyna, Góra Świętej Małgorzaty, Grabów, Łęczyca, Łęczyca*, Piątek, Świnice Warckie, Witonia
łowicki: Bielawy, Chąśno, Domaniewice, Kiernozia, Kocierzew Południowy, Łowicz, Łowicz*, Łyszkowice, Nieborów, Zduny
łódzki wschodni: Andrespol, Brójce, Koluszki, Nowosolna, Rzgów, Tuszyn
Łódź
opoczyński: Białaczów, Drzewica, Mniszków, Opoczno, Paradyż, Poświętne, Sławno, Żarnów
pabianicki: Dłutów, Dobroń, Konstantynów Łódzki, Ksawerów, Lutomiersk, Pabianice, Pabianice*
pajęczański: Działoszyn, Kiełczygłów, Nowa Brzeźnica, Pajęczno, Rząśnia, Siemkowice, Strzelce Wielkie, Sulmierzyce
piotrkowski: Aleksandrów, Czarnocin, Gorzkowice, Grabica, Łęki Szlacheckie, Moszczenica, Ręczno, Rozprza, Sulejów, Wola Krzysztoporska, Wolbórz
Piotrków Trybunalski
poddębicki: Dalików, Pęczniew, Poddębice, Uniejów, Wartkowice, Zadzim
radomszczański: Dobryszyce, Gidle, Gomunice, Kamieńsk, Kobiele Wielkie, Kodrąb, Lgota Wielka, Ładzice, Masłowice, Przedbórz, Radomsko, Radomsko*, Wielgomłyny, Żytno
rawski: Biała Rawska, Cielądz, Rawa Mazowiecka, Rawa Mazowiecka*, Regnów, Sadkowice
sieradzki: Błaszki, Brąszewice, Brzeźnio, Burzenin, Goszczanów, Klonowa, Sieradz, Sieradz*, Warta, Wróblew, Złoczew
Skierniewice
skierniewicki: Bolimów, Głuchów, Godzianów, Kowiesy, Lipce Reymontowskie, Maków, Nowy Kawęczyn, Skierniewice, Słupia
tomaszowski: Będków, Budziszewice, Czerniewice, Inowłódz, Lubochnia, Rokiciny, Rzeczyca, Tomaszów Mazowiecki, Tomaszów Mazowiecki*, Ujazd, Żelechlinek
wieluński: Biała, Czarnożyły, Konopnica, Mokrsko, Osjaków, Ostrówek, Pątnów, Skomlin, Wieluń, Wierzchlas
wieruszowski: Bolesławiec, Czastary, Galewice, Lututów, Łubnice, Sokolniki, Wieruszów
zduńskowolski: Szadek, Zapolice, Zduńska Wola, Zduńska Wola*
zgierski: Aleksandrów Łódzki, Głowno, Głowno*, Ozorków, Ozorków*, Parzęczew, Stryków, Zgierz, Zgierz*
= małopolskie
bocheński: Bochnia, Bochnia*, Drwinia, Lipnica Murowana, Łapanów, Nowy Wiśnicz, Rzezawa, Trzciana, Żegocina
brzeski: Borzęcin, Brzesko, Czchów, Dębno, Gnojnik, Iwkowa, Szczurowa
chrzanowski: Alwernia, Babice, Chrzanów, Libiąż, Trzebinia
dąbrowski: Bolesław, Dąbrowa Tarnowska, Gręboszów, Mędrzechów, Olesno, Radgoszcz, Szczucin
gorlicki: Biecz, Bobowa, Gorlice, Gorlice*, Lipinki, Łużna, Moszczenica, Ropa, Sękowa, Uście Gorlickie
krakowski: Czernichów, Igołomia-Wawrzeńczyce, Iwanowice, Jerzmanowice-Przeginia, Kocmyrzów-Luborzyca, Krzeszowice, Liszki, Michałowice, Mogilany, Skała, Skawina, Słomniki, Sułoszowa, Świątniki Górne, Wielka Wieś, Zabierzów, Zielonki
Kraków
limanowski: Dobra, Jodłownik, Kamienica, Laskowa, Limanowa, Limanowa*, Łukowica, Mszana Dolna, Mszana Dolna*, Niedźwiedź, Słopnice, Szczawa, Tymbark
miechowski: Charsznica, Gołcza, Kozłów, Książ Wielki, Miechów, Racławice, Słaboszów
myślenicki: Dobczyce, Lubień, Myślenice, Pcim, Raciechowice, Siepraw, Sułkowice, Tokarnia, Wiśniowa
nowosądecki: Chełmiec, Gródek nad Dunajcem, Grybów, Grybów*, Kamionka Wielka, Korzenna, Krynica-Zdrój, Łabowa, Łącko, Łososina Dolna, Muszyna, Nawojowa, Piwniczna-Zdrój, Podegrodzie, Rytro, Stary Sącz
nowotarski: Czarny Dunajec, Czorsztyn, Jabłonka, Krościenko nad Dunajcem, Lipnica Wielka, Łapsze Niżne, Nowy Targ, Nowy Targ*, Ochotnica Dolna, Raba Wyżna, Rabka-Zdrój, Spytkowice, Szaflary, Szczawnica
Nowy Sącz
olkuski: Bolesław, Bukowno, Klucze, Olkusz, Trzyciąż, Wolbrom
oświęcimski: Brzeszcze, Chełmek, Kęty, Osiek, Oświęcim, Oświęcim*, Polanka Wielka, Przeciszów, Zator
proszowicki: Koniusza, Koszyce, Nowe Brzesko, Pałecznica, Proszowice, Radziemice
suski: Budzów, Bystra-Sidzina, Jordanów, Jordanów*, Maków Podhalański, Stryszawa, Sucha Beskidzka, Zawoja, Zembrzyce
tarnowski: Ciężkowice, Gromnik, Lisia Góra, Pleśna, Radłów, Ryglice, Rzepiennik Strzyżewski, Skrzyszów, Szerzyny, Tarnów, Tuchów, Wierzchosławice, Wietrzychowice, Wojnicz, Zakliczyn, Żabno
Tarnów
tatrzański: Biały Dunajec, Bukowina Tatrzańska, Kościelisko, Poronin, Zakopane
wadowicki: Andrychów, Brzeźnica, Kalwaria Zebrzydowska, Lanckorona, Mucharz, Spytkowice, Stryszów, Tomice, Wadowice, Wieprz
wielicki: Biskupice, Gdów, Kłaj, Niepołomice, Wieliczka
= mazowieckie
białobrzeski: Białobrzegi, Promna, Radzanów, Stara Błotnica, Stromiec, Wyśmierzyce
ciechanowski: Ciechanów, Ciechanów*, Glinojeck, Gołymin-Ośrodek, Grudusk, Ojrzeń, Opinogóra Górna, Regimin, Sońsk
garwoliński: Borowie, Garwolin, Garwolin*, Górzno, Łaskarzew, Łaskarzew*, Maciejowice, Miastków Kościelny, Parysów, Pilawa, Sobolew, Trojanów, Wilga, Żelechów
gostyniński: Gostynin, Gostynin*, Pacyna, Sanniki, Szczawin Kościelny
grodziski: Baranów, Grodzisk Mazowiecki, Jaktorów, Milanówek, Podkowa Leśna, Żabia Wola
grójecki: Belsk Duży, Błędów, Chynów, Goszczyn, Grójec, Jasieniec, Mogielnica, Nowe Miasto nad Pilicą, Pniewy, Warka
kozienicki: Garbatka-Letnisko, Głowaczów, Gniewoszów, Grabów nad Pilicą, Kozienice, Magnuszew, Sieciechów
legionowski: Jabłonna, Legionowo, Nieporęt, Serock, Wieliszew
lipski: Chotcza, Ciepielów, Lipsko, Rzeczniów, Sienno, Solec nad Wisłą
łosicki: Huszlew, Łosice, Olszanka, Platerów, Sarnaki, Stara Kornica
makowski: Czerwonka, Karniewo, Krasnosielc, Maków Mazowiecki, Młynarze, Płoniawy-Bramura, Różan, Rzewnie, Sypniewo, Szelków
miński: Cegłów, Dębe Wielkie, Dobre, Halinów, Jakubów, Kałuszyn, Latowicz, Mińsk Mazowiecki, Mińsk Mazowiecki*, Mrozy, Siennica, Stanisławów, Sulejówek
mławski: Dzierzgowo, Lipowiec Kościelny, Mława, Radzanów, Strzegowo, Stupsk, Szreńsk, Szydłowo, Wieczfnia Kościelna, Wiśniewo
nowodworski: Czosnów, Leoncin, Nasielsk, Nowy Dwór Mazowiecki, Pomiechówek, Zakroczym
ostrołęcki: Baranowo, Czarnia, Czerwin, Goworowo, Kadzidło, Lelis, Łyse, Myszyniec, Olszewo-Borki, Rzekuń, Troszyn
Ostrołęka
ostrowski: Andrzejewo, Boguty-Pianki, Brok, Małkinia Górna, Nur, Ostrów Mazowiecka, Ostrów Mazowiecka*, Stary Lubotyń, Szulborze Wielkie, Wąsewo, Zaręby Kościelne
otwocki: Celestynów, Józefów, Karczew, Kołbiel, Osieck, Otwock, Sobienie-Jeziory, Wiązowna
piaseczyński: Góra Kalwaria, Konstancin-Jeziorna, Lesznowola, Piaseczno, Prażmów, Tarczyn
Płock
płocki: Bielsk, Bodzanów, Brudzeń Duży, Bulkowo, Drobin, Gąbin, Łąck, Mała Wieś, Nowy Duninów, Radzanowo, Słubice, Słupno, Stara Biała, Staroźreby, Wyszogród
płoński: Baboszewo, Czerwińsk nad Wisłą, Dzierzążnia, Joniec, Naruszewo, Nowe Miasto, Płońsk, Płońsk*, Raciąż, Raciąż*, Sochocin, Załuski
pruszkowski: Brwinów, Michałowice, Nadarzyn, Piastów, Pruszków, Raszyn
przasnyski: Chorzele, Czernice Borowe, Jednorożec, Krasne, Krzynowłoga Mała, Przasnysz, Przasnysz*
przysuski: Borkowice, Gielniów, Klwów, Odrzywół, Potworów, Przysucha, Rusinów, Wieniawa
pułtuski: Gzy, Obryte, Pokrzywnica, Pułtusk, Świercze, Winnica, Zatory
Radom
radomski: Gózd, Iłża, Jastrzębia, Jedlińsk, Jedlnia-Letnisko, Kowala, Pionki, Pionki*, Przytyk, Skaryszew, Wierzbica, Wolanów, Zakrzew
Siedlce
siedlecki: Domanice, Korczew, Kotuń, Mokobody, Mordy, Paprotnia, Przesmyki, Siedlce, Skórzec, Suchożebry, Wiśniew, Wodynie, Zbuczyn
sierpecki: Gozdowo, Mochowo, Rościszewo, Sierpc, Sierpc*, Szczutowo, Zawidz
sochaczewski: Brochów, Iłów, Młodzieszyn, Nowa Sucha, Rybno, Sochaczew, Sochaczew*, Teresin
sokołowski: Bielany, Ceranów, Jabłonna Lacka, Kosów Lacki, Repki, Sabnie, Sokołów Podlaski, Sokołów Podlaski*, Sterdyń
szydłowiecki: Chlewiska, Jastrząb, Mirów, Orońsko, Szydłowiec
Warszawa
warszawski zachodni: Błonie, Izabelin, Kampinos, Leszno, Łomianki, Ożarów Mazowiecki, Stare Babice
węgrowski: Grębków, Korytnica, Liw, Łochów, Miedzna, Sadowne, Stoczek, Węgrów, Wierzbno
wołomiński: Dąbrówka, Jadów, Klembów, Kobyłka, Marki, Poświętne, Radzymin, Strachówka, Tłuszcz, Wołomin, Ząbki, Zielonka
wyszkowski: Brańszczyk, Długosiodło, Rząśnik, Somianka, Wyszków, Zabrodzie
zwoleński: Kazanów, Policzna, Przyłęk, Tczów, Zwoleń
żuromiński: Bieżuń, Kuczbork-Osada, Lubowidz, Lutocin, Siemiątkowo, Żuromin
żyrardowski: Mszczonów, Puszcza Mariańska, Radziejowice, Wiskitki, Żyrardów
= opolskie
brzeski: Brzeg, Grodków, Lewin Brzeski, Lubsza, Olszanka, Skarbimierz
głubczycki: Baborów, Branice, Głubczyce, Kietrz
kędzierzyńsko-kozielski: Bierawa, Cisek, Kędzierzyn-Koźle, Pawłowiczki, Polska Cerekiew, Reńska Wieś
kluczborski: Byczyna, Kluczbork, Lasowice Wielkie, Wołczyn
krapkowicki: Gogolin, Krapkowice, Strzeleczki, Walce, Zdzieszowice
namysłowski: Domaszowice, Namysłów, Pokój, Świerczów, Wilków
nyski: Głuchołazy, Kamiennik, Korfantów, Łambinowice, Nysa, Otmuchów, Paczków, Pakosławice, Skoroszyce
oleski: Dobrodzień, Gorzów Śląski, Olesno, Praszka, Radłów, Rudniki, Zębowice
Opole
opolski: Chrząstowice, Dąbrowa, Dobrzeń Wielki, Komprachcice, Łubniany, Murów, Niemodlin, Ozimek, Popielów, Prószków, Tarnów Opolski, Tułowice, Turawa
prudnicki: Biała, Głogówek, Lubrza, Prudnik
strzelecki: Izbicko, Jemielnica, Kolonowskie, Leśnica, Strzelce Opolskie, Ujazd, Zawadzkie
= podkarpackie
bieszczadzki: Czarna, Lutowiska, Ustrzyki Dolne
brzozowski: Brzozów, Domaradz, Dydnia, Haczów, Jasienica Rosielna, Nozdrzec
dębicki: Brzostek, Czarna, Dębica, Dębica*, Jodłowa, Pilzno, Żyraków
jarosławski: Chłopice, Jarosław, Jarosław*, Laszki, Pawłosiów, Pruchnik, Radymno, Radymno*, Rokietnica, Roźwienica, Wiązownica
jasielski: Brzyska, Dębowiec, Jasło, Jasło*, Kołaczyce, Krempna, Nowy Żmigród, Osiek Jasielski, Skołyszyn, Tarnowiec
kolbuszowski: Cmolas, Dzikowiec, Kolbuszowa, Majdan Królewski, Niwiska, Raniżów
Krosno
krośnieński: Chorkówka, Dukla, Iwonicz-Zdrój, Jaśliska, Jedlicze, Korczyna, Krościenko Wyżne, Miejsce Piastowe, Rymanów, Wojaszówka
leski: Baligród, Cisna, Lesko, Olszanica, Solina
leżajski: Grodzisko Dolne, Kuryłówka, Leżajsk, Leżajsk*, Nowa Sarzyna
lubaczowski: Cieszanów, Horyniec-Zdrój, Lubaczów, Lubaczów*, Narol, Oleszyce, Stary Dzików, Wielkie Oczy
łańcucki: Białobrzegi, Czarna, Łańcut, Łańcut*, Markowa, Rakszawa, Żołynia
mielecki: Borowa, Czermin, Gawłuszowice, Mielec, Mielec*, Padew Narodowa, Przecław, Radomyśl Wielki, Tuszów Narodowy, Wadowice Górne
niżański: Harasiuki, Jarocin, Jeżowe, Krzeszów, Nisko, Rudnik nad Sanem, Ulanów
przemyski: Bircza, Dubiecko, Fredropol, Krasiczyn, Krzywcza, Medyka, Orły, Przemyśl, Stubno, Żurawica
Przemyśl
przeworski: Adamówka, Gać, Jawornik Polski, Kańczuga, Przeworsk, Przeworsk*, Sieniawa, Tryńcza, Zarzecze
ropczycko-sędziszowski: Iwierzyce, Ostrów, Ropczyce, Sędziszów Małopolski, Wielopole Skrzyńskie
rzeszowski: Błażowa, Boguchwała, Chmielnik, Dynów, Dynów*, Głogów Małopolski, Hyżne, Kamień, Krasne, Lubenia, Sokołów Małopolski, Świlcza, Trzebownisko, Tyczyn
Rzeszów
sanocki: Besko, Bukowsko, Komańcza, Sanok, Sanok*, Tyrawa Wołoska, Zagórz, Zarszyn
stalowowolski: Bojanów, Pysznica, Radomyśl nad Sanem, Stalowa Wola, Zaklików, Zaleszany
strzyżowski: Czudec, Frysztak, Niebylec, Strzyżów, Wiśniowa
Tarnobrzeg
tarnobrzeski: Baranów Sandomierski, Gorzyce, Grębów, Nowa Dęba
= podlaskie
augustowski: Augustów, Augustów*, Bargłów Kościelny, Lipsk, Nowinka, Płaska, Sztabin
białostocki: Choroszcz, Czarna Białostocka, Dobrzyniewo Duże, Grabówka, Gródek, Juchnowiec Kościelny, Łapy, Michałowo, Poświętne, Supraśl, Suraż, Turośń Kościelna, Tykocin, Wasilków, Zabłudów, Zawady
Białystok
bielski: Bielsk Podlaski, Bielsk Podlaski*, Boćki, Brańsk, Brańsk*, Orla, Rudka, Wyszki
grajewski: Grajewo, Grajewo*, Radziłów, Rajgród, Szczuczyn, Wąsosz
hajnowski: Białowieża, Czeremcha, Czyże, Dubicze Cerkiewne, Hajnówka, Hajnówka*, Kleszczele, Narew, Narewka
kolneński: Grabowo, Kolno, Kolno*, Mały Płock, Stawiski, Turośl
Łomża
łomżyński: Jedwabne, Łomża, Miastkowo, Nowogród, Piątnica, Przytuły, Śniadowo, Wizna, Zbójna
moniecki: Goniądz, Jasionówka, Jaświły, Knyszyn, Krypno, Mońki, Trzcianne
sejneński: Giby, Krasnopol, Puńsk, Sejny, Sejny*
siemiatycki: Drohiczyn, Dziadkowice, Grodzisk, Mielnik, Milejczyce, Nurzec-Stacja, Perlejewo, Siemiatycze, Siemiatycze*
sokólski: Dąbrowa Białostocka, Janów, Korycin, Krynki, Kuźnica, Nowy Dwór, Sidra, Sokółka, Suchowola, Szudziałowo
suwalski: Bakałarzewo, Filipów, Jeleniewo, Przerośl, Raczki, Rutka-Tartak, Suwałki, Szypliszki, Wiżajny
Suwałki
wysokomazowiecki: Ciechanowiec, Czyżew, Klukowo, Kobylin-Borzymy, Kulesze Kościelne, Nowe Piekuty, Sokoły, Szepietowo, Wysokie Mazowieckie, Wysokie Mazowieckie*
zambrowski: Kołaki Kościelne, Rutki, Szumowo, Zambrów, Zambrów*
= pomorskie
bytowski: Borzytuchom, Bytów, Czarna Dąbrówka, Kołczygłowy, Lipnica, Miastko, Parchowo, Studzienice, Trzebielino, Tuchomie
chojnicki: Brusy, Chojnice, Chojnice*, Czersk, Konarzyny
człuchowski: Czarne, Człuchów, Człuchów*, Debrzno, Koczała, Przechlewo, Rzeczenica
Gdańsk
gdański: Cedry Wielkie, Kolbudy, Pruszcz Gdański, Pruszcz Gdański*, Przywidz, Pszczółki, Suchy Dąb, Trąbki Wielkie
Gdynia
kartuski: Chmielno, Kartuzy, Przodkowo, Sierakowice, Somonino, Stężyca, Sulęczyno, Żukowo
kościerski: Dziemiany, Karsin, Kościerzyna, Kościerzyna*, Liniewo, Lipusz, Nowa Karczma, Stara Kiszewa
kwidzyński: Gardeja, Kwidzyn, Kwidzyn*, Prabuty, Ryjewo, Sadlinki
lęborski: Cewice, Lębork, Łeba, Nowa Wieś Lęborska, Wicko
malborski: Lichnowy, Malbork, Malbork*, Miłoradz, Nowy Staw, Stare Pole
nowodworski: Krynica Morska, Nowy Dwór Gdański, Ostaszewo, Stegna, Sztutowo
pucki: Hel, Jastarnia, Kosakowo, Krokowa, Puck, Puck*, Władysławowo
Słupsk
słupski: Damnica, Dębnica Kaszubska, Główczyce, Kępice, Kobylnica, Potęgowo, Słupsk, Smołdzino, Ustka, Ustka*
Sopot
starogardzki: Bobowo, Czarna Woda, Kaliska, Lubichowo, Osieczna, Osiek, Skarszewy, Skórcz, Skórcz*, Smętowo Graniczne, Starogard Gdański, Starogard Gdański*, Zblewo
sztumski: Dzierzgoń, Mikołajki Pomorskie, Stary Dzierzgoń, Stary Targ, Sztum
tczewski: Gniew, Morzeszczyn, Pelplin, Subkowy, Tczew, Tczew*
wejherowski: Choczewo, Gniewino, Linia, Luzino, Łęczyce, Reda, Rumia, Szemud, Wejherowo, Wejherowo*
= śląskie
będziński: Będzin, Bobrowniki, Czeladź, Mierzęcice, Psary, Siewierz, Sławków, Wojkowice
bielski: Bestwina, Buczkowice, Czechowice-Dziedzice, Jasienica, Jaworze, Kozy, Porąbka, Szczyrk, Wilamowice, Wilkowice
Bielsko-Biała
bieruńsko-lędziński: Bieruń, Bojszowy, Chełm Śląski, Imielin, Lędziny
Bytom
Chorzów
cieszyński: Brenna, Chybie, Cieszyn, Dębowiec, Goleszów, Hażlach, Istebna, Skoczów, Strumień, Ustroń, Wisła, Zebrzydowice
Częstochowa
częstochowski: Blachownia, Dąbrowa Zielona, Janów, Kamienica Polska, Kłomnice, Koniecpol, Konopiska, Kruszyna, Lelów, Mstów, Mykanów, Olsztyn, Poczesna, Przyrów, Rędziny, Starcza
Dąbrowa Górnicza
Gliwice
gliwicki: Gierałtowice, Knurów, Pilchowice, Pyskowice, Rudziniec, Sośnicowice, Toszek, Wielowieś
Jastrzębie-Zdrój
Jaworzno
Katowice
kłobucki: Kłobuck, Krzepice, Lipie, Miedźno, Opatów, Panki, Popów, Przystajń, Wręczyca Wielka
lubliniecki: Boronów, Ciasna, Herby, Kochanowice, Koszęcin, Lubliniec, Pawonków, Woźniki
mikołowski: Łaziska Górne, Mikołów, Ornontowice, Orzesze, Wyry
Mysłowice
myszkowski: Koziegłowy, Myszków, Niegowa, Poraj, Żarki
Piekary Śląskie
pszczyński: Goczałkowice-Zdrój, Kobiór, Miedźna, Pawłowice, Pszczyna, Suszec
raciborski: Kornowac, Krzanowice, Krzyżanowice, Kuźnia Raciborska, Nędza, Pietrowice Wielkie, Racibórz, Rudnik
Ruda Śląska
rybnicki: Czerwionka-Leszczyny, Gaszowice, Jejkowice, Lyski, Świerklany
Rybnik
Siemianowice Śląskie
Sosnowiec
Świętochłowice
tarnogórski: Kalety, Krupski Młyn, Miasteczko Śląskie, Ożarowice, Radzionków, Świerklaniec, Tarnowskie Góry, Tworóg, Zbrosławice
Tychy
wodzisławski: Godów, Gorzyce, Lubomia, Markłowice, Mszana, Pszów, Radlin, Rydułtowy, Wodzisław Śląski
Zabrze
zawierciański: Irządze, Kroczyce, Łazy, Ogrodzieniec, Pilica, Poręba, Szczekociny, Włodowice, Zawiercie, Żarnowiec
Żory
żywiecki: Czernichów, Gilowice, Jeleśnia, Koszarawa, Lipowa, Łękawica, Łodygowice, Milówka, Radziechowy-Wieprz, Rajcza, Ślemień, Świnna, Ujsoły, Węgierska Górka, Żywiec
= świętokrzyskie
buski: Busko-Zdrój, Gnojno, Nowy Korczyn, Pacanów, Solec-Zdrój, Stopnica, Tuczępy, Wiślica
jędrzejowski: Imielno, Jędrzejów, Małogoszcz, Nagłowice, Oksa, Sędziszów, Słupia, Sobków, Wodzisław
kazimierski: Bejsce, Czarnocin, Kazimierza Wielka, Opatowiec, Skalbmierz
Kielce
kielecki: Bieliny, Bodzentyn, Chęciny, Chmielnik, Daleszyce, Górno, Łagów, Łopuszno, Masłów, Miedziana Góra, Mniów, Morawica, Nowa Słupia, Nowiny, Piekoszów, Pierzchnica, Raków, Strawczyn, Zagnańsk
konecki: Fałków, Gowarczów, Końskie, Radoszyce, Ruda Maleniecka, Słupia Konecka, Smyków, Stąporków
opatowski: Baćkowice, Iwaniska, Lipnik, Opatów, Ożarów, Sadowie, Tarłów, Wojciechowice
ostrowiecki: Bałtów, Bodzechów, Ćmielów, Kunów, Ostrowiec Świętokrzyski, Waśniów
pińczowski: Działoszyce, Kije, Michałów, Pińczów, Złota
sandomierski: Dwikozy, Klimontów, Koprzywnica, Łoniów, Obrazów, Samborzec, Sandomierz, Wilczyce, Zawichost
skarżyski: Bliżyn, Łączna, Skarżysko Kościelne, Skarżysko-Kamienna, Suchedniów
starachowicki: Brody, Mirzec, Pawłów, Starachowice, Wąchock
staszowski: Bogoria, Łubnice, Oleśnica, Osiek, Połaniec, Rytwiany, Staszów, Szydłów
włoszczowski: Kluczewsko, Krasocin, Moskorzew, Radków, Secemin, Włoszczowa
= warmińsko-mazurskie
bartoszycki: Bartoszyce, Bartoszyce*, Bisztynek, Górowo Iławeckie, Górowo Iławeckie*, Sępopol
braniewski: Braniewo, Braniewo*, Frombork, Lelkowo, Pieniężno, Płoskinia, Wilczęta
działdowski: Działdowo, Działdowo*, Iłowo-Osada, Lidzbark, Płośnica, Rybno
Elbląg
elbląski: Elbląg, Godkowo, Gronowo Elbląskie, Markusy, Milejewo, Młynary, Pasłęk, Rychliki, Tolkmicko
ełcki: Ełk, Ełk*, Kalinowo, Prostki, Stare Juchy
giżycki: Giżycko, Giżycko*, Kruklanki, Miłki, Ryn, Wydminy
gołdapski: Banie Mazurskie, Dubeninki, Gołdap
iławski: Iława, Iława*, Kisielice, Lubawa, Lubawa*, Susz, Zalewo
kętrzyński: Barciany, Kętrzyn, Kętrzyn*, Korsze, Reszel, Srokowo
lidzbarski: Kiwity, Lidzbark Warmiński, Lidzbark Warmiński*, Lubomino, Orneta
mrągowski: Mikołajki, Mrągowo, Mrągowo*, Piecki, Sorkwity
nidzicki: Janowiec Kościelny, Janowo, Kozłowo, Nidzica
nowomiejski: Biskupiec, Grodziczno, Kurzętnik, Nowe Miasto Lubawskie, Nowe Miasto Lubawskie*
olecki: Kowale Oleckie, Olecko, Świętajno, Wieliczki
Olsztyn
olsztyński: Barczewo, Biskupiec, Dobre Miasto, Dywity, Gietrzwałd, Jeziorany, Jonkowo, Kolno, Olsztynek, Purda, Stawiguda, Świątki
ostródzki: Dąbrówno, Grunwald, Łukta, Małdyty, Miłakowo, Miłomłyn, Morąg, Ostróda, Ostróda*
piski: Biała Piska, Orzysz, Pisz, Ruciane-Nida
szczycieński: Dźwierzuty, Jedwabno, Pasym, Rozogi, Szczytno, Szczytno*, Świętajno, Wielbark
węgorzewski: Budry, Pozezdrze, Węgorzewo
= wielkopolskie
chodzieski: Budzyń, Chodzież, Chodzież*, Margonin, Szamocin
czarnkowsko-trzcianecki: Czarnków, Czarnków*, Drawsko, Krzyż Wielkopolski, Lubasz, Połajewo, Trzcianka, Wieleń
gnieźnieński: Czerniejewo, Gniezno, Gniezno*, Kiszkowo, Kłecko, Łubowo, Mieleszyn, Niechanowo, Trzemeszno, Witkowo
gostyński: Borek Wielkopolski, Gostyń, Krobia, Pępowo, Piaski, Pogorzela, Poniec
grodziski: Granowo, Grodzisk Wielkopolski, Kamieniec, Rakoniewice, Wielichowo
jarociński: Jaraczewo, Jarocin, Kotlin, Żerków
kaliski: Blizanów, Brzeziny, Ceków-Kolonia, Godziesze Wielkie, Koźminek, Lisków, Mycielin, Opatówek, Stawiszyn, Szczytniki, Żelazków
Kalisz
kępiński: Baranów, Bralin, Kępno, Łęka Opatowska, Perzów, Rychtal, Trzcinica
kolski: Babiak, Chodów, Dąbie, Grzegorzew, Kłodawa, Koło, Koło*, Kościelec, Olszówka, Osiek Mały, Przedecz
Konin
koniński: Golina, Grodziec, Kazimierz Biskupi, Kleczew, Kramsk, Krzymów, Rychwał, Rzgów, Skulsk, Sompolno, Stare Miasto, Ślesin, Wierzbinek, Wilczyn
kościański: Czempiń, Kościan, Kościan*, Krzywiń, Śmigiel
krotoszyński: Kobylin, Koźmin Wielkopolski, Krotoszyn, Rozdrażew, Sulmierzyce, Zduny
leszczyński: Krzemieniewo, Lipno, Osieczna, Rydzyna, Święciechowa, Wijewo, Włoszakowice
Leszno
międzychodzki: Chrzypsko Wielkie, Kwilcz, Międzychód, Sieraków
nowotomyski: Kuślin, Lwówek, Miedzichowo, Nowy Tomyśl, Opalenica, Zbąszyń
obornicki: Oborniki, Rogoźno, Ryczywół
ostrowski: Nowe Skalmierzyce, Odolanów, Ostrów Wielkopolski, Ostrów Wielkopolski*, Przygodzice, Raszków, Sieroszewice, Sośnie
ostrzeszowski: Czajków, Doruchów, Grabów nad Prosną, Kobyla Góra, Kraszewice, Mikstat, Ostrzeszów
pilski: Białośliwie, Kaczory, Łobżenica, Miasteczko Krajeńskie, Piła, Szydłowo, Ujście, Wyrzysk, Wysoka
pleszewski: Chocz, Czermin, Dobrzyca, Gizałki, Gołuchów, Pleszew
Poznań
poznański: Buk, Czerwonak, Dopiewo, Kleszczewo, Komorniki, Kostrzyn, Kórnik, Luboń, Mosina, Murowana Goślina, Pobiedziska, Puszczykowo, Rokietnica, Stęszew, Suchy Las, Swarzędz, Tarnowo Podgórne
rawicki: Bojanowo, Jutrosin, Miejska Górka, Pakosław, Rawicz
słupecki: Lądek, Orchowo, Ostrowite, Powidz, Słupca, Słupca*, Strzałkowo, Zagórów
szamotulski: Duszniki, Kaźmierz, Obrzycko, Obrzycko*, Ostroróg, Pniewy, Szamotuły, Wronki
średzki: Dominowo, Krzykosy, Nowe Miasto nad Wartą, Środa Wielkopolska, Zaniemyśl
śremski: Brodnica, Dolsk, Książ Wielkopolski, Śrem
turecki: Brudzew, Dobra, Kawęczyn, Malanów, Przykona, Tuliszków, Turek, Turek*, Władysławów
wągrowiecki: Damasławek, Gołańcz, Mieścisko, Skoki, Wapno, Wągrowiec, Wągrowiec*
wolsztyński: Przemęt, Siedlec, Wolsztyn
wrzesiński: Kołaczkowo, Miłosław, Nekla, Pyzdry, Września
złotowski: Jastrowie, Krajenka, Lipka, Okonek, Tarnówka, Zakrzewo, Złotów, Złotów*
= zachodniopomorskie
białogardzki: Białogard, Białogard*, Karlino, Tychowo
choszczeński: Bierzwnik, Choszczno, Drawno, Krzęcin, Pełczyce, Recz
drawski: Czaplinek, Drawsko Pomorskie, Kalisz Pomorski, Wierzchowo, Złocieniec
goleniowski: Goleniów, Maszewo, Nowogard, Osina, Przybiernów, Stepnica
gryficki: Brojce, Gryfice, Karnice, Płoty, Rewal, Trzebiatów
gryfiński: Banie, Cedynia, Chojna, Gryfino, Mieszkowice, Moryń, Stare Czarnowo, Trzcińsko-Zdrój, Widuchowa
kamieński: Dziwnów, Golczewo, Kamień Pomorski, Międzyzdroje, Świerzno, Wolin
kołobrzeski: Dygowo, Gościno, Kołobrzeg, Kołobrzeg*, Rymań, Siemyśl, Ustronie Morskie
Koszalin
koszaliński: Będzino, Biesiekierz, Bobolice, Manowo, Mielno, Polanów, Sianów, Świeszyno
łobeski: Dobra, Łobez, Radowo Małe, Resko, Węgorzyno
myśliborski: Barlinek, Boleszkowice, Dębno, Myślibórz, Nowogródek Pomorski
policki: Dobra, Kołbaskowo, Nowe Warpno, Police
pyrzycki: Bielice, Kozielice, Lipiany, Przelewice, Pyrzyce, Warnice
sławieński: Darłowo, Darłowo*, Malechowo, Postomino, Sławno, Sławno*
stargardzki: Chociwel, Dobrzany, Dolice, Ińsko, Kobylanka, Marianowo, Stara Dąbrowa, Stargard, Stargard*, Suchań
Szczecin
szczecinecki: Barwice, Biały Bór, Borne Sulinowo, Grzmiąca, Szczecinek, Szczecinek*
świdwiński: Brzeżno, Połczyn-Zdrój, Rąbino, Sławoborze, Świdwin, Świdwin*
Świnoujście
wałecki: Człopa, Mirosławiec, Tuczno, Wałcz, Wałcz*`
