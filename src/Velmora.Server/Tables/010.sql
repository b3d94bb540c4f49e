-- When the last save came that this database had as it was copied.
CREATE TABLE copied (last_save BIGINT NOT NULL);

-- The few duels that somebody looks for among all that there are. Queries name these conditions word by word, or they go through
-- every duel while everybody waits.
CREATE INDEX duels_waiting ON duels (owner) WHERE result = 0;
CREATE INDEX duels_rewarding ON duels (owner) WHERE reward_due = 1;
CREATE INDEX duels_answered ON duels (opponent) WHERE answer_due = 1;
CREATE INDEX duels_drawn ON duels (opponent, held_until) WHERE result = 0 AND held_until > 0;
CREATE INDEX duels_held ON duels (held_until) WHERE result = 0 AND held_until > 0;
CREATE INDEX duels_by_age ON duels (created);
