/*
 * Lets the user edit what a place offers. The kinds of attribute on offer are read first, then the
 * values the place has; the two meet by attribute id. A change is kept as a whole new
 * AttributeValue in `edits`, laid over the loaded values, and the functions from values.ts build
 * it. Saving sends the changed attributes alone and empties the edits once that has succeeded.
 */
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { groupBy } from '@/core/groupBy'
import { useLanguage } from '@/core/texts'
import { Badge, changesOf, EmptyState, Field, More, MultiStrip, SaveBar, Switch, TextInput } from '@/core/ui'
import { invokeReviewsFunction } from '../../connection/invokeReviewsFunction'
import { FromGoogle } from '../FromGoogle'
import type { AttributeMetadata, AttributeValue } from '../listing'
import { freshFor, useListingChange } from '../useListing'
import { addressOf, attributeId, choicesOf, isOnOf, withAddress, withChoices, withOn } from './values'

/**
 * Describes the attributes that can be set: their type, name, group and choices.
 */
const useAttributeMetadata = (credentialsId: string) =>
  useQuery({
    queryKey: ['gbp-attribute-metadata', credentialsId],
    queryFn: async () => {
      const body = { action: 'list_attribute_metadata', credentials_id: credentialsId } as const
      return (await invokeReviewsFunction('google-business-extras', body)).attributeMetadata
    },
    ...freshFor(30),
  })
/**
 * The first part of this key is also what Attributes gives to useListingChange, so keep the two
 * the same.
 */
const useBusinessAttributes = (credentialsId: string) =>
  useQuery({
    queryKey: ['gbp-attributes', credentialsId],
    queryFn: async () => {
      const body = { action: 'get_attributes', credentials_id: credentialsId } as const
      return (await invokeReviewsFunction('google-business-extras', body)).attributes
    },
    ...freshFor(5),
  })

/** What the place offers, in Google's own words. */
export function BusinessAttributesTab({ credentialsId }: { credentialsId: string }) {
  const { t } = useLanguage()
  // Both queries start at once, though the values are waited for only when there is a kind to
  // show.
  const offered = useAttributeMetadata(credentialsId)
  const found = useBusinessAttributes(credentialsId)
  return (
    <FromGoogle from={offered}>
      {(kinds) =>
        kinds.length === 0 ? (
          <EmptyState title={t('googleProfile.attribute.none')}>{t('googleProfile.attribute.noneHint')}</EmptyState>
        ) : (
          <FromGoogle from={found}>{(known) => <Attributes {...{ credentialsId, kinds, known }} />}</FromGoogle>
        )
      }
    </FromGoogle>
  )
}

/**
 * Only types that Attribute has a control for get through; it would draw a switch for any other. A
 * REPEATED_ENUM without choices would be an empty strip.
 */
const isShown = ({ valueType, valueMetadata = [] }: AttributeMetadata) =>
  valueType === 'BOOL' || valueType === 'URL' || (valueType === 'REPEATED_ENUM' && valueMetadata.length > 0)

function Attributes({
  credentialsId,
  kinds,
  known,
}: {
  credentialsId: string
  kinds: AttributeMetadata[]
  known: AttributeValue[]
}) {
  const { t } = useLanguage()
  // Attribute id to its edited value; an id that is absent has not been touched.
  const [edits, setEdits] = useState<Record<string, AttributeValue>>({})
  // only what was changed is sent, so that nothing undoes what others say of the place
  const update = useListingChange(
    credentialsId,
    'gbp-attributes',
    'googleProfile.attribute.saved',
    (attributes: AttributeValue[]) =>
      invokeReviewsFunction('google-business-extras', {
        action: 'update_attributes',
        credentials_id: credentialsId,
        attributes,
      }),
  )
  // Names lose their "attributes/" prefix here, so that `before`, `edits` and the kinds share one
  // form of id.
  const before = Object.fromEntries(known.map((attribute) => [attributeId(attribute), attribute]))
  // The ids come from the edits, hence the assertion. Attributes of types that are not drawn
  // cannot be edited and so are never sent.
  const changed = Object.keys(changesOf<Record<string, AttributeValue>>(before, edits)).map((id) => edits[id]!)
  // Kinds without a group name are gathered under one common heading.
  const groups = groupBy(
    kinds.filter(isShown),
    ({ groupDisplayName }) => groupDisplayName ?? t('googleProfile.attribute.other'),
  )
  return (
    <div className="k-listing">
      {[...groups].map(([name, members]) => (
        <More key={name} title={name} open>
          <ul>
            {members.map((kind) => (
              <Attribute
                key={kind.attributeId}
                kind={kind}
                value={edits[kind.attributeId] ?? before[kind.attributeId]}
                onChange={(value) => setEdits((all) => ({ ...all, [kind.attributeId]: value }))}
              />
            ))}
          </ul>
        </More>
      ))}
      {changed.length > 0 && (
        <SaveBar
          changes={changed.length}
          onDiscard={() => setEdits({})}
          onSave={() => update.mutate(changed, { onSuccess: () => setEdits({}) })}
          busy={update.isPending}
          label={t('googleProfile.attribute.save')}
        />
      )}
    </div>
  )
}

/**
 * Draws one control by the type of the kind and holds no state: each change goes up as a complete
 * value, built on the current one so that its other fields are kept.
 */
function Attribute({
  kind,
  value,
  onChange,
}: {
  kind: AttributeMetadata
  value?: AttributeValue
  onChange: (value: AttributeValue) => void
}) {
  const { t } = useLanguage()
  // Google's name for it if there is one, else the bare id.
  const name = kind.displayName ?? kind.attributeId
  if (kind.valueType === 'URL')
    return (
      <li className="py-2">
        <Field label={name}>
          <TextInput
            type="url"
            placeholder="https://..."
            value={addressOf(value)}
            onValueChange={(uri) => onChange(withAddress(kind, value, uri))}
          />
        </Field>
      </li>
    )
  // isShown lets this type through only with a filled list of choices, which the assertion below
  // relies on. Choices are compared as strings, so each value is converted.
  if (kind.valueType === 'REPEATED_ENUM')
    return (
      <li className="grid gap-1 py-2">
        <span>{name}</span>
        <MultiStrip
          aria-label={name}
          options={kind.valueMetadata!.map(({ value: one, displayName }) => ({
            value: String(one),
            label: displayName ?? String(one),
          }))}
          value={choicesOf(value)}
          onValueChange={(choices) => onChange(withChoices(kind, value, choices))}
        />
      </li>
    )
  // Null means that nobody has answered yet. The switch looks off then as it does for false, and
  // the badge tells the two apart.
  const isOn = isOnOf(value)
  return (
    <li className="flex min-h-12 items-center gap-3">
      <span className="flex-1">{name}</span>
      {isOn === null && <Badge>{t('googleProfile.attribute.notSet')}</Badge>}
      <Switch aria-label={name} value={isOn === true} onValueChange={(next) => onChange(withOn(kind, value, next))} />
    </li>
  )
}
