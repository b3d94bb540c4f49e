INSERT INTO counters VALUES ('race groups', 0);

-- A race is known by the moment at which its week began.
CREATE TABLE race_groups (
    number INTEGER PRIMARY KEY,
    week BIGINT NOT NULL,
    league INTEGER NOT NULL,
    players INTEGER NOT NULL
);
CREATE INDEX race_groups_by_week ON race_groups (week, league);

-- Each player's best time of a week, and where he ran then.
CREATE TABLE race_times (
    account INTEGER NOT NULL,
    week BIGINT NOT NULL,
    league INTEGER NOT NULL,
    group_number INTEGER NOT NULL,
    milliseconds INTEGER NOT NULL,
    moment BIGINT NOT NULL,
    -- What he has heard of it: 0 nothing, 1 the result, 2 that he fell because he stayed away since then, too.
    told INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (account, week)
);
CREATE INDEX race_times_by_group ON race_times (group_number);
CREATE INDEX race_times_by_week ON race_times (week, milliseconds);
