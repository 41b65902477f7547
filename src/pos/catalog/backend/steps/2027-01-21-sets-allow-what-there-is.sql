-- Sizes that were deleted had stayed among those that a set allows.
-- from pos_set_step_categories.variant_restrictions
update pos_set_step_categories set variant_restrictions = (
    select jsonb_object_agg(product, case when allowed ? 'variant_ids' then jsonb_set(allowed, '{variant_ids}', array_to_json(array(
      select variant from jsonb_array_elements_text(allowed -> 'variant_ids') listed (variant)
      where exists (select from pos_product_variants known where known.id::text = variant)))::jsonb) else allowed end)
    from jsonb_each(variant_restrictions) entry (product, allowed))
  where variant_restrictions <> '{}';
