/*
 * Renders the status page before anything is known: the banner's tone is "unknown", each service
 * shows a dash, and the refresh button and the history stay hidden. The page's script then asks
 * the server and fills in this markup. It finds its places by selectors: the s-status class,
 * data-service, data-count, the history id, and the first h1, p and button within the banner.
 * Renaming or reordering these breaks the script without any type error. The ids in
 * STATUS_SERVICES must also match the keys that the script looks up.
 */
import { CircleCheck, Database, FileText, Globe, Mail, RefreshCw, Shield, TriangleAlert } from 'lucide-react'
import { PageScript, PageStyles } from '../frame/files'
import { PublicFooter } from '../frame/PublicFooter'
import { SEO } from '../frame/SEO'
import { SignIn, SiteHeader } from '../frame/SiteHeader'

/**
 * Pairs of label and path for the header. Without "as const" each pair would widen to an array of
 * strings, and its fixed length of two would be lost to the type checker.
 */
const links = [
  ['Strona główna', '/'],
  ['Dokumentacja', '/dokumentacja'],
  ['Kontakt', '/kontakt'],
  ['FAQ', '/faq'],
] as const

/** What the page's script is told about, by the id of each. */
const STATUS_SERVICES = [
  { id: 'application', name: 'Aplikacja webowa', description: 'Panel zarządzania Kelmora', Icon: Globe },
  { id: 'signIn', name: 'Uwierzytelnianie', description: 'Logowanie i bezpieczeństwo', Icon: Shield },
  { id: 'database', name: 'Baza danych', description: 'Przechowywanie danych', Icon: Database },
  { id: 'email', name: 'Powiadomienia email', description: 'Wysyłka emaili systemowych', Icon: Mail },
  { id: 'ksef', name: 'Integracja KSeF', description: 'Krajowy System e-Faktur', Icon: FileText },
]

/** How the services do. The document itself knows nothing of it: its script asks the server. */
export const SystemStatus = () => (
  <>
    <SEO
      title="Status systemu | Kelmora"
      description="Czy Kelmora działa: stan usług w tej chwili i zmierzona dostępność w kolejnych miesiącach."
      canonical="/status"
    />
    <PageStyles file="status/status.css" />
    <PageScript file="status/status.script.ts" />
    <SiteHeader links={links} before={<SignIn />} />
    <main>
      <section className="s-status" data-tone="unknown">
        <CircleCheck aria-hidden />
        <TriangleAlert aria-hidden />
        <div>
          <h1 aria-live="polite">Sprawdzam, czy systemy działają</h1>
          <p>
            <noscript>Stan pokazuje skrypt tej strony, a Twoja przeglądarka go nie uruchamia.</noscript>
          </p>
        </div>
        <button type="button" className="k-btn" hidden>
          <RefreshCw aria-hidden />
          Odśwież
        </button>
      </section>
      <section className="s-chapter">
        <header>
          <h2>Status usług</h2>
          <p data-count />
        </header>
        <ul className="s-services">
          {STATUS_SERVICES.map(({ id, name, description, Icon }) => (
            <li key={id} data-service={id}>
              <Icon aria-hidden />
              <h3>{name}</h3>
              <p>{description}</p>
              <b>—</b>
            </li>
          ))}
        </ul>
      </section>
      <section className="s-chapter" data-paper id="history" hidden>
        <header>
          <h2>Historia dostępności</h2>
          <p>Część czasu, w której serwer i baza danych działały. Przerw krótszych niż 3 minuty nie liczymy.</p>
        </header>
        <dl className="s-months" />
      </section>
    </main>
    <PublicFooter />
  </>
)
