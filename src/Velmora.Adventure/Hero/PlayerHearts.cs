namespace Velmora.Hero;

/// <summary>The hero's hearts. <see cref="Strength"/> keeps them.</summary>
public static class PlayerHearts
{
    extension(Player hero)
    {
        public int HP
        {
            get => hero.Strength.Hearts;
            set => hero.Strength.Hearts = value;
        }

        /// <summary>
        /// The number of hearts that the hero can have. A running boost adds one. A new heart comes empty.
        /// </summary>
        public int MaxHP
        {
            get => hero.Strength.MostHearts;
            set => hero.Strength.MostHearts = value;
        }

        public bool IsHpFull => hero.HP == hero.MaxHP;

        public void RecoverHP() => hero.HP = hero.MaxHP;

        /// <summary>
        /// Adapts the hearts after a boost has lent one or taken it back. In that case a full heart may go with it.
        /// </summary>
        public void FollowBoost() => hero.HP = Math.Min(hero.HP, hero.MaxHP);
    }
}
