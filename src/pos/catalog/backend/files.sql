select files.bucket('product-media', public => true, path => 'organization/pos_products',
  write => 'pos_can_access_config pos with subject in branch or pos_can_access_sales pos with subject in branch',
  max_bytes => 5 * 1024 * 1024, types => '{image/jpeg,image/png,image/webp}');
