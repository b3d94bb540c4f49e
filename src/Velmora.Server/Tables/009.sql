-- By which a run is known again when somebody else sends it.
ALTER TABLE race_times ADD COLUMN rhythm TEXT NOT NULL DEFAULT '';

-- Likes that count for the list of the most liked stages: those of early_likes are seen at once, but count there from a day later on.
ALTER TABLE stages ADD COLUMN esteem INTEGER NOT NULL DEFAULT 0;
UPDATE stages SET esteem = likes;
CREATE INDEX stages_by_esteem ON stages (world, esteem);
