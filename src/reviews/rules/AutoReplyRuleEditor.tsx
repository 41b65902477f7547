/*
 * Edits the automatic reply rule for one star rating. The outer row shows the saved rule and saves
 * its on/off switch at once, while the inner form keeps a draft of mode, reply variants and delay
 * until the save button is pressed. Variants are edited as a list but stored as a single template
 * string, with parseVariants and joinVariants converting between the two. Delays are typed freely
 * and passed through soundDelay before they are shown as a range or saved.
 */
import { ChevronDown, Plus, X } from 'lucide-react'
import { type CSSProperties, useId, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Field, IconButton, NumberInput, Strip, Switch, Textarea } from '@/core/ui'
import { soundDelay } from './delays'
import { type ReplyMode, type ReplyRule, useSaveRule } from './useReplyRules'
import { fillPlaceholders, joinVariants, parseVariants } from './wordings'

/**
 * The order in which the modes stand in the strip.
 */
const modes = ['auto', 'semi', 'manual'] as const

/** One rating: closed, a sentence says what will happen; open, it is set. */
export function AutoReplyRuleEditor({
  credentialsId,
  place,
  rule,
  isOpen,
  onToggle,
}: {
  /**
   * The connection whose rule is saved.
   */
  credentialsId: string
  /**
   * Name of the place, used in the example and the preview only; it is not saved with the rule.
   */
  place: string
  rule: ReplyRule
  isOpen: boolean
  onToggle: () => void
}) {
  const { t, count } = useLanguage()
  const id = useId()
  const save = useSaveRule(credentialsId)
  const { star_rating: rating, mode, is_active: isActive, reply_template: template } = rule
  const name = count(rating, 'googleReviews.starCount')
  // A manual rule counts as having no variants, even if a template is still stored with it, so the
  // sentence does not mention them.
  const variants = mode === 'manual' ? 0 : parseVariants(template).length
  // The key on Entries is built from the saved mode, template and delays, so the form starts again
  // from the new values when any of them changes. is_active is left out of it: flipping the switch
  // must not throw away what is being typed below. A failed save is swallowed here, and since the
  // rule has not changed, the draft stays.
  return (
    <li>
      <div className="k-auto__row">
        <span aria-hidden className="k-stars" style={{ '--stars': rating } as CSSProperties} />
        <button type="button" aria-expanded={isOpen} aria-controls={id} onClick={onToggle}>
          {name}
        </button>
        <p>
          <b>{t(`googleReviews.rules.${mode}`)}</b>
          {t(`googleReviews.rules.${mode}Means`)}
          {variants > 0 && `. ${count(variants, 'googleReviews.rules.variantCount')}`}
        </p>
        <Switch
          label={t(isActive ? 'googleReviews.rules.active' : 'googleReviews.rules.off')}
          value={isActive}
          onValueChange={(is_active) => save.mutate({ rating, changes: { is_active } })}
        />
        <ChevronDown aria-hidden />
      </div>
      {isOpen && (
        <div id={id}>
          {/* another version of the rule begins anew */}
          <Entries
            key={`${mode} ${template} ${rule.delay_min_hours} ${rule.delay_max_hours}`}
            rule={rule}
            place={place}
            onSave={(changes) => save.mutateAsync({ rating, changes }).catch(() => {})}
          />
        </div>
      )}
    </li>
  )
}

/**
 * Fills in for the reviewer's name in the preview, where there is no real review to take it from.
 */
const sampleName = 'Anna'

/**
 * The draft of one rule. It is set from the rule on mounting and does not follow later changes of
 * the prop by itself; the key given by the parent takes care of that.
 */
function Entries({
  rule,
  place,
  onSave,
}: {
  rule: ReplyRule
  place: string
  onSave: (changes: Partial<ReplyRule>) => Promise<unknown>
}) {
  const { t } = useLanguage()
  const rating = rule.star_rating
  const [mode, setMode] = useState<ReplyMode>(rule.mode)
  // There is always at least one entry, an empty one if need be, so that a field to type in is
  // shown. The remove button keeps to this by appearing only when there are two or more.
  const [variants, setVariants] = useState(() => {
    const known = parseVariants(rule.reply_template)
    return known.length > 0 ? known : ['']
  })
  // The saved delays after the same correction that the typed ones get. Comparing corrected with
  // corrected keeps a mere correction from looking like an edit.
  const delayBefore = soundDelay({ min: rule.delay_min_hours, max: rule.delay_max_hours })
  // Exactly what stands in the two fields, which may be null while one is emptied. Everything
  // outside the fields uses sound instead.
  const [delay, setDelay] = useState<{ min: number | null; max: number | null }>(delayBefore)
  const sound = soundDelay(delay)
  const template = joinVariants(variants)
  // Blank variants are passed over in the preview and its count: with ['', 'Thank you', 'Thanks']
  // the preview shows "Thank you" and speaks of 2.
  const written = variants.filter((variant) => variant.trim())
  // The names must match the rule's fields, since each is compared with the rule under the same
  // key and then sent as a change.
  const entries = {
    mode,
    reply_template: template,
    delay_min_hours: sound.min,
    delay_max_hours: sound.max,
  }
  // Only what differs from the stored rule is sent. Going from 'auto' to 'semi' with all else
  // equal gives { mode: 'semi' }. The comparison is with the raw stored values, so a template or
  // delay that merely gets normalised is sent too, although isChanged does not count it.
  const changes = Object.fromEntries(
    Object.entries(entries).filter(([key, value]) => value !== rule[key as keyof typeof entries]),
  )
  // Asks whether the person has edited something, so the stored template is parsed and joined
  // again first. Without that, a difference in the way it was written down would mark an untouched
  // form as unsaved.
  const isChanged =
    mode !== rule.mode ||
    template !== joinVariants(parseVariants(rule.reply_template)) ||
    sound.min !== delayBefore.min ||
    sound.max !== delayBefore.max

  // Called when a delay field loses focus, not at each keystroke, so that a half-typed number is
  // not replaced under the person's hands.
  const correct = () => setDelay(sound)
  // Manual mode hides the variants and delays but leaves them in the draft, so switching back
  // brings them up again and saving still compares them with the rule. An empty template blocks
  // saving in the other modes only, as those have a reply to prepare.
  return (
    <div className="k-auto__edit" data-unsaved={isChanged ? '' : undefined}>
      <div>
        <Strip
          aria-label={t('googleReviews.rules.mode')}
          options={modes.map((value) => ({ value, label: t(`googleReviews.rules.${value}`) }))}
          value={mode}
          onValueChange={setMode}
        />
        {mode !== rule.mode && <p className="k-help">{t(`googleReviews.rules.${mode}Means`)}</p>}
        {mode !== 'manual' && (
          <>
            <header>
              <h3>{t('googleReviews.rules.variants')}</h3>
              <Button variant="plain" icon={Plus} onClick={() => setVariants([...variants, ''])}>
                {t('googleReviews.rules.addVariant')}
              </Button>
            </header>
            <ol className="k-variants">
              {variants.map((variant, index) => (
                <li key={index}>
                  <span>{index + 1}.</span>
                  <Textarea
                    rows={2}
                    aria-label={t('googleReviews.rules.variant', { number: index + 1 })}
                    placeholder={t('googleReviews.rules.example', { rating, place, name: '{imię}' })}
                    value={variant}
                    onValueChange={(text) => setVariants(variants.with(index, text))}
                  />
                  {variants.length > 1 && (
                    <IconButton
                      icon={X}
                      label={t('googleReviews.rules.removeVariant', { number: index + 1 })}
                      onClick={() => setVariants(variants.toSpliced(index, 1))}
                    />
                  )}
                </li>
              ))}
            </ol>
            <p className="k-help">
              {t('googleReviews.rules.variables')} {'{imię} {lokal} {ocena}'}. {t('googleReviews.rules.rotation')}
            </p>
          </>
        )}
      </div>
      <div>
        {mode !== 'manual' && (
          <>
            {written.length > 0 && (
              <section className="k-reply">
                <h3>{t('googleReviews.rules.preview')}</h3>
                <p>{fillPlaceholders(written[0]!, { reviewer: sampleName, place, rating })}</p>
                {written.length > 1 && (
                  <p className="k-help">{t('googleReviews.rules.rotates', { count: written.length })}</p>
                )}
              </section>
            )}
            <h3>{t('googleReviews.rules.delay')}</h3>
            <div className="k-hours">
              <Field label={t('googleReviews.rules.min')}>
                <NumberInput
                  decimals={0}
                  value={delay.min}
                  onValueChange={(min) => setDelay({ ...delay, min })}
                  onBlur={correct}
                />
              </Field>
              <Field label={t('googleReviews.rules.max')}>
                <NumberInput
                  decimals={0}
                  value={delay.max}
                  onValueChange={(max) => setDelay({ ...delay, max })}
                  onBlur={correct}
                />
              </Field>
            </div>
            <p className="k-help">{t('googleReviews.rules.between', { min: sound.min, max: sound.max })}</p>
          </>
        )}
        <Button
          variant="primary"
          large
          disabled={mode !== 'manual' && !template.trim()}
          onClick={() => onSave(changes)}
        >
          {t('googleReviews.rules.save')}
        </Button>
      </div>
    </div>
  )
}
