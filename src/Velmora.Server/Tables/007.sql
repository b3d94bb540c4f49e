-- What others see of a player, as it travels: painted with each save, so that nobody looks through a whole record for a shirt.
-- It counts while seen_state is the record's: an older server beside this one saves without painting.
ALTER TABLE accounts ADD COLUMN seen TEXT NOT NULL DEFAULT '';
ALTER TABLE accounts ADD COLUMN seen_state INTEGER NOT NULL DEFAULT 0;

CREATE VIEW portraits AS
SELECT number, name, league, house, seen, worn,
    CASE WHEN seen_state = state THEN '' ELSE record END AS record
FROM accounts;
