/*
 * Reads the food menus of a listing and lets somebody edit them as one draft that is saved or
 * discarded as a whole. The tab loads the data, and the editor below it owns the draft; sections
 * and dishes hold no menu data of their own. An edit travels upwards: a dish hands a new dish to
 * its section, the section a new section to the editor, which puts it into a new list of menus.
 * From the first edit until a save or discard, the draft is shown and newer data from Google is
 * held back.
 */
import { useQuery } from '@tanstack/react-query'
import { ChevronDown, ChevronUp, Plus, Trash2 } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Field, IconButton, SaveBar, Section, TextInput } from '@/core/ui'
import { invokeReviewsFunction } from '../../connection/invokeReviewsFunction'
import { FromGoogle } from '../FromGoogle'
import { useBusinessLocation } from '../information/useBusinessLocation'
import type { FoodMenu } from '../listing'
import { RefreshButton } from '../RefreshButton'
import { freshFor, useListingChange } from '../useListing'
import {
  type EditedItem,
  type EditedMenu,
  type EditedSection,
  labelOf,
  newItem,
  newSection,
  priceText,
  readMenus,
  withLabel,
  withPrice,
  writeMenus,
} from './menus'

const useFoodMenu = (credentialsId: string) =>
  useQuery({
    queryKey: ['gbp-food-menu', credentialsId],
    queryFn: () =>
      invokeReviewsFunction('google-business-extras', { action: 'get_food_menu', credentials_id: credentialsId }),
    ...freshFor(5),
  })

/** The dishes in the listing. */
export function FoodMenuTab({ credentialsId }: { credentialsId: string }) {
  const { t } = useLanguage()
  const location = useBusinessLocation(credentialsId)
  const found = useFoodMenu(credentialsId)
  // Only an explicit false closes the editor. While the location is loading, or when it says
  // nothing about menus, the value is undefined and the menus are shown.
  if (location.data?.metadata?.canHaveFoodMenus === false)
    return (
      <EmptyState title={t('googleProfile.menu.notPossible')}>{t('googleProfile.menu.notPossibleHint')}</EmptyState>
    )
  return (
    <FromGoogle from={found}>
      {({ foodMenus, version }) => (
        <MenuEditor {...{ credentialsId, foodMenus, version }} refresh={<RefreshButton from={found} />} />
      )}
    </FromGoogle>
  )
}

/**
 * Puts the next entry where the one with the same key stood and keeps the order. Entries are
 * matched by key and not by identity, since each edit makes new objects; a key that is not in the
 * list changes nothing.
 */
const replaced = <Entry extends { key: string }>(all: readonly Entry[], next: Entry) =>
  all.map((entry) => (entry.key === next.key ? next : entry))
const without = <Entry extends { key: string }>(all: readonly Entry[], gone: Entry) =>
  all.filter((entry) => entry.key !== gone.key)

function MenuEditor({
  credentialsId,
  foodMenus,
  version,
  refresh,
}: {
  credentialsId: string
  foodMenus: FoodMenu[]
  version: string
  refresh: ReactNode
}) {
  const { t } = useLanguage()
  // Version and menus are kept as a pair, because a save must name the version its menus were read
  // from. They sit in state since readMenus gives out random keys: reading again on each render
  // would give the inputs new keys, and React would mount them anew, losing the focus.
  const [base, setBase] = useState(() => ({ version, menus: readMenus(foodMenus) }))
  // Null means nothing is unsaved. Otherwise this is the full list of menus, not just the changed
  // ones.
  const [edited, setMenus] = useState<EditedMenu[] | null>(null)
  // what changes at Google meanwhile comes in once nothing is unsaved
  if (!edited && base.version !== version) setBase({ version, menus: readMenus(foodMenus) })
  // The draft is built from base.menus and keeps its keys, so the inputs stay mounted when the
  // first keystroke switches from one to the other.
  const menus = edited ?? base.menus
  // Taken once, from the first dish of the first section of the first menu; if that dish has no
  // price, it starts as PLN. It goes into a price at the moment the price is typed, so dishes left
  // alone keep the currency they came with.
  const [currency, setCurrency] = useState(
    () => foodMenus[0]?.sections?.[0]?.items?.[0]?.attributes?.price?.currencyCode ?? 'PLN',
  )
  // Sends base.version and not the version prop. The base stands still while there is a draft, so
  // the request carries the version the edits started from, even if a newer one has been read
  // meanwhile.
  const update = useListingChange(credentialsId, 'gbp-food-menu', 'googleProfile.menu.saved', (next: FoodMenu[]) =>
    invokeReviewsFunction('google-business-extras', {
      action: 'update_food_menu',
      credentials_id: credentialsId,
      menus: next,
      version: base.version,
    }),
  )
  // The first call turns the null draft into a list, which brings up the save bar and stops the
  // base from moving.
  const change = (menu: EditedMenu) => setMenus(replaced(menus, menu))
  // Rebuilds the path from the section up to the menu and leaves the other entries as the same
  // objects. Changing a dish in the second section thus makes a new dish, section and menu, while
  // the first section is passed on untouched.
  const changeSection = (menu: EditedMenu, section: EditedSection) =>
    change({ ...menu, sections: replaced(menu.sections, section) })
  return (
    <Section title={t('googleProfile.menu.title')} note={t('googleProfile.menu.note')} tools={refresh}>
      <Field label={t('googleProfile.menu.currency')}>
        <TextInput
          className="max-w-24"
          maxLength={3}
          value={currency}
          onValueChange={(typed) => setCurrency(typed.toUpperCase().slice(0, 3))}
        />
      </Field>
      {menus.map((menu) => (
        <div key={menu.key} className="grid gap-2 pt-5">
          <TextInput
            className="font-semibold"
            aria-label={t('googleProfile.menu.menuName')}
            placeholder={t('googleProfile.menu.menuName')}
            value={labelOf(menu).displayName ?? ''}
            onValueChange={(displayName) => change(withLabel(menu, { displayName }))}
          />
          {menu.sections.map((section) => (
            <MenuSection
              key={section.key}
              section={section}
              currency={currency}
              onChange={(next) => changeSection(menu, next)}
              onRemove={
                menu.sections.length > 1
                  ? () => change({ ...menu, sections: without(menu.sections, section) })
                  : undefined
              }
            />
          ))}
          <Button
            className="justify-self-start"
            icon={Plus}
            onClick={() => change({ ...menu, sections: [...menu.sections, newSection()] })}
          >
            {t('googleProfile.menu.addSection')}
          </Button>
        </div>
      ))}
      {edited && (
        <SaveBar
          changes={1}
          onDiscard={() => setMenus(null)}
          onSave={() => update.mutate(writeMenus(edited), { onSuccess: () => setMenus(null) })}
          busy={update.isPending}
          label={t('googleProfile.menu.save')}
        />
      )}
    </Section>
  )
}

/**
 * Holds only whether it is folded. Its name, its dishes and their removal are all turned into a
 * whole new section for onChange, so folding, which unmounts the dishes, loses nothing that was
 * typed.
 */
function MenuSection({
  section,
  currency,
  onChange,
  onRemove,
}: {
  section: EditedSection
  currency: string
  onChange: (section: EditedSection) => void
  /** The only one stays. */
  onRemove?: () => void
}) {
  const { t, count } = useLanguage()
  // Only the first label is shown and edited. A section without labels gives an empty name, and
  // unless it gets one, writeMenus leaves it out with all its dishes.
  const { displayName: name = '' } = labelOf(section)
  const [isOpen, setOpen] = useState(true)
  return (
    <section>
      <header className="flex items-center gap-2 border-t border-line py-2">
        <TextInput
          className="flex-1 font-semibold"
          aria-label={t('googleProfile.menu.sectionName')}
          placeholder={t('googleProfile.menu.sectionName')}
          value={name}
          onValueChange={(displayName) => onChange(withLabel(section, { displayName }))}
        />
        <span className="k-soft max-md:hidden">{count(section.items.length, 'googleProfile.menu.dishes')}</span>
        <IconButton
          icon={Trash2}
          label={t('googleProfile.menu.removeSection', { name })}
          disabled={!onRemove}
          onClick={onRemove}
        />
        <IconButton
          icon={isOpen ? ChevronUp : ChevronDown}
          label={t('googleProfile.menu.fold', { name })}
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
        />
      </header>
      {isOpen && (
        <>
          <ul>
            {section.items.map((item) => (
              <Dish
                key={item.key}
                item={item}
                currency={currency}
                onChange={(next) => onChange({ ...section, items: replaced(section.items, next) })}
                onRemove={
                  section.items.length > 1
                    ? () => onChange({ ...section, items: without(section.items, item) })
                    : undefined
                }
              />
            ))}
          </ul>
          <Button
            variant="plain"
            icon={Plus}
            onClick={() => onChange({ ...section, items: [...section.items, newItem()] })}
          >
            {t('googleProfile.menu.addItem')}
          </Button>
        </>
      )}
    </section>
  )
}

/**
 * Three inputs over one dish, each answering a keystroke with a new item. The price shown is the
 * tidied text that was typed, not the amount made from it: '12,50 zł' shows as '12,50', while the
 * item carries 12 units and 500,000,000 nanos. That way a half-typed price is not rewritten under
 * the cursor.
 */
function Dish({
  item,
  currency,
  onChange,
  onRemove,
}: {
  item: EditedItem
  currency: string
  onChange: (item: EditedItem) => void
  /**
   * Absent for the last dish of a section, which disables the button.
   */
  onRemove?: () => void
}) {
  const { t } = useLanguage()
  const { displayName: name = '', description = '' } = labelOf(item)
  return (
    <li className="k-dish">
      <TextInput
        aria-label={t('googleProfile.menu.name')}
        placeholder={t('googleProfile.menu.nameExample')}
        value={name}
        onValueChange={(displayName) => onChange(withLabel(item, { displayName }))}
      />
      <TextInput
        aria-label={t('googleProfile.menu.description')}
        placeholder={t('googleProfile.menu.descriptionExample')}
        value={description}
        onValueChange={(next) => onChange(withLabel(item, { description: next }))}
      />
      <TextInput
        aria-label={t('googleProfile.menu.price', { currency })}
        inputMode="decimal"
        placeholder="0.00"
        value={priceText(item)}
        onValueChange={(typed) => onChange(withPrice(item, typed, currency))}
      />
      <IconButton
        icon={Trash2}
        label={t('googleProfile.menu.removeItem', { name })}
        disabled={!onRemove}
        onClick={onRemove}
      />
    </li>
  )
}
