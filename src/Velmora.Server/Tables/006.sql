CREATE INDEX stages_by_age ON stages (published, number);

-- All that players search by, so that nobody has to look into the stages themselves. It begins with the difficulty, just as
-- stage_list has it.
CREATE INDEX stages_by_difficulty ON stages (
    (CASE
        WHEN plays < 10 THEN CASE WHEN measured > 0 THEN measured ELSE 2 END
        WHEN completions * 100 >= plays * 60 THEN 1
        WHEN completions * 100 < plays * 25 THEN 3
        ELSE 2
    END),
    number, world, content_level, is_puzzle, enemies, author,
    plays, completions, measured, votes0, votes1, votes2, votes3
);

-- From now on a house is looked at before it is stored. Longer than this none can be.
UPDATE accounts SET house = '' WHERE LENGTH(house) > 10000;
