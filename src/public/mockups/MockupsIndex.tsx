/*
 * Renders a list page of the mockup pictures, one item for each catalogue record in catalogue
 * order. A record is spread into its item, which shows the picture and offers it as a download, as
 * an image in a new tab and as a live page. The text comes from the catalogue, so a new mockup
 * needs no change here.
 */
import { Download, Eye, Image } from 'lucide-react'
import { PageStyles } from '../frame/files'
import { SEO } from '../frame/SEO'
import { MOCKUP_CATALOGUE } from './catalogue'

/**
 * Taken from the catalogue itself, so a field renamed there stops this page from compiling.
 */
type Mockup = (typeof MOCKUP_CATALOGUE)[number]

/**
 * The size shown is that of the window, not of the file: at 2×, 1280 × 900 means a PNG of 2560 ×
 * 1800 pixels.
 */
const Entry = ({ title, description, file, viewport, createdAt, previewRoute }: Mockup) => (
  <li>
    <img src={file} alt={title} loading="lazy" decoding="async" />
    <h2>
      <Image aria-hidden />
      {title}
    </h2>
    <p>{description}</p>
    <footer>
      <small>
        {viewport.width} × {viewport.height} px (render 2×) · {createdAt}
      </small>
      <a className="k-btn" href={file} download>
        <Download aria-hidden />
        Pobierz PNG
      </a>
      <a className="k-btn k-btn--plain" href={file} target="_blank" rel="noreferrer">
        Otwórz obraz
      </a>
      <a className="k-btn k-btn--plain" href={previewRoute}>
        <Eye aria-hidden />
        Podgląd na żywo
      </a>
    </footer>
  </li>
)

/** For the operator's staff, who know its address. */
export const MockupsIndex = () => (
  <main className="s-mockups">
    <SEO title="Mockupy — Kelmora" description="Wewnętrzna lista mockupów do materiałów sprzedażowych." noindex />
    <PageStyles file="mockups/index.css" />
    <header>
      <p>Materiały wewnętrzne</p>
      <h1>Mockupy do pobrania</h1>
      <p>
        Zrzuty generowane z realnych komponentów aplikacji na przykładowych danych. Kliknięcie „Pobierz PNG” zapisuje
        plik na dysku, bez logowania do serwera i otwierania repozytorium z kodem.
      </p>
    </header>
    <ul>
      {MOCKUP_CATALOGUE.map((mockup) => (
        <Entry key={mockup.id} {...mockup} />
      ))}
    </ul>
    <p>
      Nowy mockup: napisz ekran w <code>screens</code>, dopisz go w <code>catalogue.ts</code> i uruchom{' '}
      <code>npm run pictures</code>.
    </p>
  </main>
)
