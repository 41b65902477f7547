/*
 * Holds the pieces the templates are built from: the coloured page, the logo and name, the buttons
 * and the count of ratings. They share one switch, the edit callback: where it is given, texts can
 * be written in and buttons turn into plain boxes. Words are looked up by wordsOf, which prefers
 * what the owner wrote to the usual text.
 */
import type { CSSProperties, ReactNode } from 'react'
import { formatWhole } from '@/core/ui/numbers'
import { type Caption, captionIn } from './captions'
import { defaultText, type ReviewFormDisplay } from './display'
import { EditableText } from './EditableText'
import type { FormTextField } from './languages'
import type { ReviewLayoutProps } from './props'

type OnEdit = ReviewLayoutProps['onTextEdit']

/** Text of a template in the form's language: what its owner may write, and what always stands there. */
export function wordsOf({ form, onTextEdit }: Pick<ReviewLayoutProps, 'form' | 'onTextEdit'>) {
  const say = (caption: Caption, polish: string) => captionIn(form.language, caption, polish)
  return {
    say,
    // The owner's text wins. Otherwise a given caption decides, and without one the language's
    // default for the field.
    text: (field: FormTextField, polish: string, caption?: Caption) => (
      <EditableText
        value={form[field]}
        fallback={caption ? say(caption, polish) : foreign(form, field, polish)}
        field={field}
        onEdit={onTextEdit}
      />
    ),
  }
}

/**
 * Polish skips the shared defaults, since each template brings Polish words of its own: form_title
 * is Smakowało? in one and Jak oceniasz wizytę? in another. Other languages use those words only
 * when they have no default for the field.
 */
const foreign = ({ language }: ReviewFormDisplay, field: FormTextField, polish: string) =>
  (language !== 'pl' && defaultText(language, field)) || polish

/** How many have rated the place; a handful would speak against it. */
export const Rated = ({
  props: { form, reviewCount },
  polish,
}: {
  /**
   * A count of 10 or a missing one shows nothing, 11 is the first to appear. The number then
   * replaces {count} in the caption, so translations must keep that mark.
   */
  props: Pick<ReviewLayoutProps, 'form' | 'reviewCount'>
  polish: string
}) =>
  (reviewCount ?? 0) > 10 && (
    <small>{captionIn(form.language, 'rated', polish).replace('{count}', formatWhole(reviewCount!))}</small>
  )

/** A template's page, in its colours. */
export const Page = ({
  tpl,
  visible,
  children,
}: Pick<ReviewLayoutProps, 'tpl' | 'visible'> & { children: ReactNode }) => (
  <div
    className="k-feedback"
    data-template={tpl.id}
    data-visible={visible ? '' : undefined}
    style={
      {
        '--ground': tpl.pageBg,
        '--card': tpl.cardBg,
        '--card-line': tpl.cardBorder,
        '--card-shadow': tpl.cardShadow,
        '--title': tpl.titleColor,
        '--subtitle': tpl.subtitleColor,
        '--place': tpl.locationColor,
        '--house': tpl.buttonBg,
        '--on-fill': tpl.buttonText,
        '--rim': tpl.privateButtonBorder,
        '--quiet': tpl.privateButtonColor,
        '--as-text': tpl.privateLinkColor,
      } as CSSProperties
    }
  >
    {children}
  </div>
)

/** A button for the guest. While its text is edited it is none, so that one can write in it. */
export function Go({
  look = '',
  off = false,
  onClick,
  onTextEdit,
  children,
}: {
  look?: '' | 'k-go--quiet' | 'k-go--link'
  off?: boolean
  onClick: () => void
  onTextEdit: OnEdit
  children: ReactNode
}) {
  const className = `k-btn k-go ${look || 'k-go--main'}`
  // In the editor's box off and onClick have no effect, so a button's text can be edited even
  // before a grade is chosen.
  return onTextEdit ? (
    <div className={className}>{children}</div>
  ) : (
    <button type="button" className={className} disabled={off} onClick={onClick}>
      {children}
    </button>
  )
}

/**
 * A picture that fails to load is hidden directly on its DOM node, which React does not know of.
 * The key makes a new node for a new address, or the next logo would stay hidden too.
 */
export const Logo = ({ form: { logo_url, logo_size } }: { form: ReviewFormDisplay }) =>
  logo_url && (
    <img
      key={logo_url}
      className="k-feedback__logo"
      src={logo_url}
      alt=""
      style={{ height: logo_size }}
      onError={({ currentTarget }) => (currentTarget.hidden = true)}
    />
  )

/** Whose form it is: the logo, and the name of the place below it. */
export function LogoLocationBlock({
  form,
  locationName,
  color,
  onEdit,
}: {
  form: ReviewFormDisplay
  locationName: string
  color: string
  onEdit?: OnEdit
}) {
  // While editing, the name is drawn even when there is none, to give the owner a place to write
  // it. Only then can the fallback Nazwa lokalu appear.
  const isNamed = Boolean(form.location_label || locationName || onEdit)
  if (!isNamed && !form.logo_url) return null
  return (
    <header className="k-feedback__place" style={{ color }} data-alone={form.logo_url ? undefined : ''}>
      <Logo form={form} />
      {isNamed && (
        <span>
          <EditableText
            value={form.location_label}
            fallback={locationName || 'Nazwa lokalu'}
            field="location_label"
            onEdit={onEdit}
          />
        </span>
      )}
    </header>
  )
}

/**
 * The colours serve as keys, so a list must not repeat one.
 */
export const Dots = ({ colours }: { colours: readonly string[] }) => (
  <span className="k-dots" aria-hidden>
    {colours.map((colour) => (
      <i key={colour} style={{ background: colour }} />
    ))}
  </span>
)
export const fourDots = ['#ea4335', '#fbbc04', '#34a853', '#4285f4']

export const Star = () => (
  <svg viewBox="0 0 24 24" aria-hidden>
    <path d="M12 1.8l3.1 6.5 7.1.9-5.2 4.9 1.3 7.1L12 17.8l-6.3 3.4L7 14.1 1.8 9.2l7.1-.9z" />
  </svg>
)
