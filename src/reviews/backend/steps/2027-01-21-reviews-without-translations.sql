-- Google's translations stood in what guests and the house wrote. Read again without them, the reviews would seem changed.
-- from google_reviews.reply_text
update google_reviews set review_text = btrim(case when review_text like '(Translated by Google)%'
    then regexp_replace(review_text, '^\(Translated by Google\)(.*\(Original\))?', '')
    else split_part(review_text, '(Translated by Google)', 1) end, E' \n')
  where review_text like '%(Translated by Google)%';
update google_reviews set reply_text = btrim(case when reply_text like '(Translated by Google)%'
    then regexp_replace(reply_text, '^\(Translated by Google\)(.*\(Original\))?', '')
    else split_part(reply_text, '(Translated by Google)', 1) end, E' \n')
  where reply_text like '%(Translated by Google)%';
