-- Copied products used to show the file of the first one. Each gets one of its own, with the same content.
insert into files."product-media" (bucket, path, content, size, type, cache_seconds, organization_id)
select 'product-media', format('%s/%s/image.%s', product.organization_id, product.id, split_part(type, '/', 2)),
  content, size, type, cache_seconds, product.organization_id
from pos_products product
join files."product-media" shown on shown.path = split_part(split_part(image_url, '/product-media/', 2), '?', 1)
where shown.path not like format('%s/%s/%%', product.organization_id, product.id)
on conflict do nothing;

update pos_products product set image_url = format('/storage/v1/object/public/product-media/%s?t=1', own.path)
from files."product-media" own
where image_url like '%/product-media/%' and image_url not like format('%%/%s/%s/%%', product.organization_id, product.id)
  and own.path = any (array[
    format('%s/%s/image.png', product.organization_id, product.id),
    format('%s/%s/image.jpeg', product.organization_id, product.id),
    format('%s/%s/image.webp', product.organization_id, product.id)]);
