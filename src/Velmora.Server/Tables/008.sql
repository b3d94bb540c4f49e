-- Likes of players who have been here for less than a day, and when they begin to count.
CREATE TABLE early_likes (
    stage INTEGER NOT NULL,
    account INTEGER NOT NULL,
    due BIGINT NOT NULL,
    PRIMARY KEY (stage, account)
);
CREATE INDEX early_likes_by_due ON early_likes (due);
