-- from files.objects.subject, pos_products
update files.buckets set place = '{organization,pos_products}' where name = 'product-media';
update files.objects set subject = files.id(split_part(path, '/', 2)) where bucket = 'product-media';
