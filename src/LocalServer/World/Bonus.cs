namespace Hufu.LocalServer.World;

/// <summary>What several effects on one thing add up to.</summary>
internal readonly record struct Bonus(float Percent, float Addition)
{
    public static Bonus Of(IEnumerable<Effect> effects) =>
        effects.Aggregate(default(Bonus), (sum, effect) => new(sum.Percent + effect.Percent, sum.Addition + effect.Addition));

    public float Raise(float value) => (value + Addition) * (1 + Percent);
}
