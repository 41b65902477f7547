/*
 * Draws a still copy of the application's frame, with sidebar, organisation name and avatar,
 * around the screen passed as children. The caller names the current entry through active, which
 * is compared with the Polish labels in the navigation list. A match marks both the entry and the
 * group that holds it. Without active, or with a label that is not in the list, nothing is marked
 * and no error appears.
 */
import { House, type LucideIcon, Package, Receipt, SlidersHorizontal, Store, UsersRound, Wallet } from 'lucide-react'
import type { ReactNode } from 'react'
import { Avatar, AvatarFallback } from '@/core/ui/layout/Section'
import { PageScript, PageStyles } from '../frame/files'
import { MOCKUP_ORGANIZATION_NAME, OWNER } from './world/company'

/**
 * One block of the sidebar. Its name serves as the React key, so two groups may not share one.
 */
interface Group {
  name: string
  /**
   * The component itself, not a drawn element, so that the shell can render it with aria-hidden.
   */
  icon: LucideIcon
  /**
   * Labels compared whole with active: 'Grafik' marks that entry and the group Zespół, and
   * 'Raporty' does not match 'Raporty dzienne'. They are keys too, so a label may not repeat
   * within its group.
   */
  items: readonly string[]
}

/** The application's own sidebar, in its order. */
export const MOCKUP_NAV_ITEMS: readonly Group[] = [
  { name: 'Start', icon: House, items: ['Panel główny', 'Lokale'] },
  { name: 'Zespół', icon: UsersRound, items: ['Pracownicy', 'Zadania', 'Grafik', 'Czas pracy'] },
  {
    name: 'Finanse',
    icon: Wallet,
    items: ['Raporty dzienne', 'Faktury sprzedażowe', 'Faktury zakupowe', 'Kasy', 'Kontrahenci'],
  },
  { name: 'Zaplecze', icon: Store, items: ['HACCP', 'Sprzęt', 'Umowy', 'Szkolenia'] },
  { name: 'Magazyn', icon: Package, items: ['Listy zakupów', 'Magazyn', 'Pojazdy'] },
  {
    name: 'Sprzedaż',
    icon: Receipt,
    items: ['Raporty', 'POS', 'Franczyza', 'Opinie Google', 'Program lojalnościowy'],
  },
  { name: 'System', icon: SlidersHorizontal, items: ['Asystent AI', 'Ustawienia'] },
]

/**
 * The visible name is cut into pieces, with an empty i element in place of one letter, and would
 * be read out broken. It is therefore hidden from screen readers, and the second span gives them
 * the whole word.
 */
const Brand = () => (
  <p className="k-logo k-brand">
    <span aria-hidden>
      <b>Kelm</b>
      <i />
      <b>ra</b>
    </span>
    <span className="k-sr">Kelmora</span>
  </p>
)

/** The frame of the application's screens, in which nothing can be pressed. */
export const MockupShell = ({ active, children }: { active?: string; children: ReactNode }) => (
  <div className="k-app s-mockup">
    <PageStyles file="mockups/mockups.css" />
    <PageScript file="mockups/frame.script.ts" />
    <div className="k-side">
      <Brand />
      <p className="k-place">
        <span>Organizacja</span>
        <strong>{MOCKUP_ORGANIZATION_NAME}</strong>
      </p>
      <div className="k-groups">
        <ul>
          {MOCKUP_NAV_ITEMS.map(({ name, icon: Icon, items }) => (
            <li key={name} className="k-group" data-current={items.some((item) => item === active) || undefined}>
              <span className="k-group__name">
                <Icon aria-hidden />
                {name}
              </span>
              <ul>
                {items.map((item) => (
                  <li key={item} className="k-entry" aria-current={item === active || undefined}>
                    {item}
                  </li>
                ))}
              </ul>
            </li>
          ))}
        </ul>
      </div>
    </div>
    <div className="k-page">
      <div className="k-who">
        <Avatar>
          <AvatarFallback>{OWNER[0]}</AvatarFallback>
        </Avatar>
      </div>
      <main>{children}</main>
    </div>
  </div>
)
