/** Where a copied product goes in the target branch. */
export type Assignment = { category: string } | { create: string } | null

/**
 * One target branch, with its own categories and the chosen products as they would fare there.
 */
export interface CopyPreview {
  branch_id: string
  categories: { id: string; name: string }[]
  products: {
    source_product_id: string
    source_product_name: string
    source_category_name: string | null
    matched_target_category_id: string | null
    /** stands there already and is not copied */
    name_collision: boolean
  }[]
}

export type PreviewedProduct = CopyPreview['products'][number]

/** By branch and product. */
export type Assignments = ReadonlyMap<string, Assignment>

/**
 * One string, because a Map compares arrays and objects by identity and would not find an equal
 * pair again.
 */
export const assignmentKey = (branchId: string, productId: string) => `${branchId}|${productId}`

/**
 * Tells the name of a category still to be created from the id of an existing one, which stands
 * bare.
 */
export const CREATE_CATEGORY_PREFIX = '__create__:'
export const NO_CATEGORY_VALUE = '__none__'

/**
 * A select holds strings, so all three cases become one: none gives __none__, a category its id,
 * and { create: 'Fish' } gives __create__:Fish.
 */
export function encodeAssignment(assignment: Assignment | undefined): string {
  if (!assignment) return NO_CATEGORY_VALUE
  return 'category' in assignment ? assignment.category : CREATE_CATEGORY_PREFIX + assignment.create
}

/**
 * The reverse of encodeAssignment. A value with neither mark is taken for a category id without a
 * check.
 */
export function decodeAssignment(value: string): Assignment {
  if (value === NO_CATEGORY_VALUE) return null
  return value.startsWith(CREATE_CATEGORY_PREFIX)
    ? { create: value.slice(CREATE_CATEGORY_PREFIX.length) }
    : { category: value }
}

/** Into the category of the same name, else into a new one like the product's own. */
const firstAssignment = ({ matched_target_category_id, source_category_name }: PreviewedProduct): Assignment => {
  if (matched_target_category_id) return { category: matched_target_category_id }
  return source_category_name ? { create: source_category_name } : null
}

/**
 * Products that collide get an entry too; toCopy leaves them out later.
 */
export const firstAssignments = (preview: readonly CopyPreview[]): Assignments =>
  new Map(
    preview.flatMap(({ branch_id, products }) =>
      products.map(
        (product) => [assignmentKey(branch_id, product.source_product_id), firstAssignment(product)] as const,
      ),
    ),
  )

/**
 * Makes the list that the backend gets for one branch. An entry names an existing category, a new
 * one or, without an assignment, neither.
 */
export const toCopy = ({ branch_id, products }: CopyPreview, assignments: Assignments) =>
  products
    .filter(({ name_collision }) => !name_collision)
    .map(({ source_product_id: product_id }) => {
      const assignment = assignments.get(assignmentKey(branch_id, product_id))
      if (!assignment) return { product_id }
      return 'category' in assignment
        ? { product_id, target_category_id: assignment.category }
        : { product_id, create_category_name: assignment.create }
    })
