-- Which of its accounts a computer speaks for if it names none: the one with the highest number.
ALTER TABLE account_keys RENAME COLUMN added TO used;

-- Sign-ins, each for one account: digests of what only the player has.
CREATE TABLE links (
    kind TEXT NOT NULL,
    digest TEXT NOT NULL,
    account INTEGER NOT NULL,
    PRIMARY KEY (kind, digest)
);
CREATE INDEX links_by_account ON links (account);

-- By which a copy of the database knows that it is one.
CREATE TABLE home (place TEXT NOT NULL);

CREATE TABLE gifts_taken (code TEXT NOT NULL, account INTEGER NOT NULL, PRIMARY KEY (code, account));

CREATE TABLE stages (
    number INTEGER PRIMARY KEY,
    author INTEGER NOT NULL,
    world INTEGER NOT NULL,
    content_level INTEGER NOT NULL,
    stage TEXT NOT NULL,
    width INTEGER NOT NULL,
    height INTEGER NOT NULL,
    is_puzzle INTEGER NOT NULL,
    enemies INTEGER NOT NULL,
    published BIGINT NOT NULL,
    likes INTEGER NOT NULL DEFAULT 0,
    plays INTEGER NOT NULL DEFAULT 0,
    completions INTEGER NOT NULL DEFAULT 0,
    votes0 INTEGER NOT NULL DEFAULT 0,
    votes1 INTEGER NOT NULL DEFAULT 0,
    votes2 INTEGER NOT NULL DEFAULT 0,
    votes3 INTEGER NOT NULL DEFAULT 0,
    -- Measured for a first stage, until enough players have tried it: 1 is easy, 3 hard. 0 for players' stages.
    measured INTEGER NOT NULL DEFAULT 0
);
CREATE INDEX stages_by_author ON stages (author);
CREATE INDEX stages_by_likes ON stages (world, likes);

-- What each player has done with a stage, so that nothing counts twice.
CREATE TABLE acts (
    stage INTEGER NOT NULL,
    account INTEGER NOT NULL,
    act TEXT NOT NULL,
    PRIMARY KEY (stage, account, act)
);

CREATE TABLE duels (
    number INTEGER PRIMARY KEY,
    owner INTEGER NOT NULL,
    -- Who may answer, 0 for anybody; whoever drew it by chance may until the hold ends.
    opponent INTEGER NOT NULL,
    held_until BIGINT NOT NULL DEFAULT 0,
    rounds TEXT NOT NULL,
    owner_moves TEXT NOT NULL,
    opponent_moves TEXT NOT NULL DEFAULT '',
    result INTEGER NOT NULL DEFAULT 0,
    reward_due INTEGER NOT NULL DEFAULT 0,
    created BIGINT NOT NULL
);
CREATE INDEX duels_by_owner ON duels (owner);
CREATE INDEX duels_by_opponent ON duels (opponent, created);

-- Published stages as players see them. Until enough have tried one, a first stage counts as its map was measured, and
-- any other as medium.
CREATE VIEW stage_list AS
SELECT stages.*, accounts.name,
    CASE
        WHEN plays < 10 THEN CASE WHEN measured > 0 THEN measured ELSE 2 END
        WHEN completions * 100 >= plays * 60 THEN 1
        WHEN completions * 100 < plays * 25 THEN 3
        ELSE 2
    END AS difficulty,
    CASE
        WHEN plays < 10 THEN CASE WHEN measured > 0 THEN 1 ELSE 0 END
        WHEN votes2 > votes0 AND votes2 > votes1 OR votes3 > votes0 AND votes3 > votes1 THEN 1
        ELSE 0
    END AS is_fun
FROM stages JOIN accounts ON accounts.number = stages.author;
