/*
 * Builds the contact page: ways to reach the operator, the message form beside the operator's
 * details and common questions, and an invitation at the end. Contact details come from the site's
 * settings, and IfSet decides by setting names whether a part is drawn, so a heading or icon goes
 * together with the values below it. Links to `#napisz` lead to the section around ContactForm, so
 * its id has to stay the same as theirs.
 */
import { Building2, Clock, FileText, Headset, Mail, Phone } from 'lucide-react'
import type { ReactNode } from 'react'
import { Invitation } from '../frame/Invitation'
import { Ticks } from '../frame/Ticks'
import { PageStyles } from '../frame/files'
import { IfSet, Setting } from '../frame/IfSet'
import { PublicFooter } from '../frame/PublicFooter'
import { SEO } from '../frame/SEO'
import { fromHome } from '../frame/seo'
import { setting, type SiteSetting } from '../frame/settings'
import { SignIn, SiteHeader } from '../frame/SiteHeader'
import { ContactForm } from './ContactForm'

/**
 * Pairs of text and address. `as const` keeps them as fixed pairs for the type checker instead of
 * loose string arrays.
 */
const links = [
  ['Strona główna', '/'],
  ['Blog', '/blog'],
] as const

/**
 * Used twice: alone as the condition of the block for the seat, and spread into the condition of
 * the heading above all blocks. A setting added here widens both conditions, but it also needs its
 * own Line in the block before its value is displayed.
 */
const seat = ['COMPANY_NAME', 'COMPANY_ADDRESS'] as const
/**
 * Works like `seat`, for the block with the registration data. The heading "Informacje" depends on
 * both lists and on SUPPORT_HOURS, together the settings that its three blocks ask for.
 */
const registers = ['COMPANY_NIP', 'COMPANY_KRS'] as const

/**
 * Pairs of question and answer, taken apart by position where they are drawn. The question is also
 * the React key there, so no two entries may have the same question.
 */
const questions = [
  [
    'Jak szybko mogę zacząć korzystać?',
    'Założenie konta zajmuje kilka minut. Zaraz potem ustawiasz lokal i dodajesz pracowników.',
  ],
  [
    'Czy potrzebuję specjalnego sprzętu?',
    'Nie. Kelmora działa w przeglądarce, także na telefonie. Drukarkę fiskalną podłączasz dopiero do kasy.',
  ],
  [
    'Czy mogę przenieść dane z innego systemu?',
    'Napisz, z czego dziś korzystasz i co chcesz przenieść. Powiemy Ci, co się da i jak w tym pomożemy.',
  ],
  [
    'Co jeśli system mi nie odpowiada?',
    'Nic nie płacisz. Założenie konta do niczego nie zobowiązuje, a zrezygnować możesz w każdej chwili.',
  ],
] as const

/**
 * A list item, so it belongs directly inside the `ul` of channels. The children are placed as they
 * are and may hold paragraphs of their own, unlike those of Block.
 */
const Channel = ({ icon, title, children }: { icon: ReactNode; title: string; children: ReactNode }) => (
  <li>
    {icon}
    <h2>{title}</h2>
    {children}
  </li>
)

/**
 * The children end up inside a `p`, so they have to be inline content. A nested paragraph or `div`
 * would be invalid HTML, and a browser parsing the page would close the outer paragraph early.
 * That is why Line separates its values with `br`.
 */
const Block = ({ icon, title, children }: { icon: ReactNode; title: string; children: ReactNode }) => (
  <div>
    {icon}
    <h3>{title}</h3>
    <p>{children}</p>
  </div>
)

/**
 * Label and line break stand inside the condition together with the value, so a setting that is
 * left out leaves no lone label or blank line. JSX puts no space between label and value here, so
 * a label brings its own, as in "NIP: ".
 */
const Line = ({ name, label }: { name: SiteSetting; label?: string }) => (
  <IfSet names={name}>
    {label}
    <Setting name={name} />
    <br />
  </IfSet>
)

/** How a visitor reaches whoever runs this Kelmora. */
export const Contact = () => (
  <>
    <SEO
      title="Kontakt — Kelmora | Program dla gastronomii i system POS"
      description="Napisz do nas albo zadzwoń. Pomożemy Ci wybrać pakiet i uruchomić system POS w restauracji, barze, pizzerii lub kawiarni, po polsku."
      canonical="/kontakt"
      keywords="kontakt Kelmora, wsparcie systemu POS, pomoc HACCP, prezentacja programu dla gastronomii"
      breadcrumbs={fromHome('Kontakt', '/kontakt')}
    />
    <PageStyles file="contact/contact.css" />
    <SiteHeader links={links} before={<SignIn />} />
    <main>
      <section className="s-chapter" data-paper>
        <header>
          <p>Kontakt</p>
          <h1>
            Chętnie <em>porozmawiamy</em>
          </h1>
          <p>
            Masz pytania? Potrzebujesz pomocy? Chcesz zobaczyć demo? Jesteśmy tu, żeby pomóc Ci rozwinąć biznes
            gastronomiczny.
          </p>
        </header>
        <ul className="s-channels">
          <IfSet names="SUPPORT_EMAIL">
            <Channel icon={<Mail aria-hidden />} title="Email">
              <a href={`mailto:${setting('SUPPORT_EMAIL')}`}>
                <Setting name="SUPPORT_EMAIL" />
              </a>
              <p>Odpowiadamy w ciągu jednego dnia roboczego</p>
            </Channel>
          </IfSet>
          <IfSet names="SUPPORT_PHONE">
            <Channel icon={<Phone aria-hidden />} title="Telefon">
              <a href={`tel:${setting('SUPPORT_PHONE')}`}>
                <Setting name="SUPPORT_PHONE" />
              </a>
              <IfSet names="SUPPORT_HOURS">
                <p>
                  <Setting name="SUPPORT_HOURS" />
                </p>
              </IfSet>
            </Channel>
          </IfSet>
          <Channel icon={<Headset aria-hidden />} title="Demo online">
            <a href="#napisz">Umów prezentację</a>
            <p>Pokażemy system na żywo</p>
          </Channel>
        </ul>
      </section>
      <div className="s-chapter s-contact">
        <section id="napisz">
          <h2>Napisz do nas</h2>
          <ContactForm />
        </section>
        <section>
          <IfSet anyOf={[...seat, ...registers, 'SUPPORT_HOURS']}>
            <h2>Informacje</h2>
            <div className="s-about">
              <IfSet anyOf={seat}>
                <Block icon={<Building2 aria-hidden />} title="Siedziba firmy">
                  <Line name="COMPANY_NAME" />
                  <Line name="COMPANY_ADDRESS" />
                </Block>
              </IfSet>
              <IfSet names="SUPPORT_HOURS">
                <Block icon={<Clock aria-hidden />} title="Godziny pracy">
                  <Setting name="SUPPORT_HOURS" />
                </Block>
              </IfSet>
              <IfSet anyOf={registers}>
                <Block icon={<FileText aria-hidden />} title="Dane rejestrowe">
                  <Line name="COMPANY_NIP" label="NIP: " />
                  <Line name="COMPANY_KRS" label="KRS: " />
                </Block>
              </IfSet>
            </div>
          </IfSet>
          <h2>Często zadawane pytania</h2>
          <Ticks>
            {questions.map(([question, answer]) => (
              <div key={question}>
                <h3>{question}</h3>
                <p>{answer}</p>
              </div>
            ))}
          </Ticks>
        </section>
      </div>
      <Invitation
        title="Wolisz zobaczyć system w akcji?"
        text={
          <>
            Umów się na <a href="#napisz">bezpłatną prezentację online</a>. Pokażemy jak Kelmora może pomóc Twojemu
            lokalu.
          </>
        }
      />
    </main>
    <PublicFooter />
  </>
)
