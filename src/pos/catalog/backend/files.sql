select files.bucket('product-media', public => true, see => 'access pos',
  write => 'pos_can_access_config pos or pos_can_access_sales pos', max_bytes => 5 * 1024 * 1024,
  types => '{image/jpeg,image/png,image/webp}');
