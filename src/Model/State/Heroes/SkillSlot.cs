using System.Globalization;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>A skill on a hero card, with the condition for unlocking it. The condition is a text like "plevel>=3".</summary>
internal readonly record struct SkillSlot(int SkillId, int SkillLevel, string Condition)
{
    /// <summary>Returns the ten skill slots of a card.</summary>
    public static SkillSlot[] Of(HeroHeroData card) =>
    [
        new(card.Skill1ID, card.Skill1Level, card.Skill1Condition),
        new(card.Skill2ID, card.Skill2Level, card.Skill2Condition),
        new(card.Skill3ID, card.Skill3Level, card.Skill3Condition),
        new(card.Skill4ID, card.Skill4Level, card.Skill4Condition),
        new(card.Skill5ID, card.Skill5Level, card.Skill5Condition),
        new(card.Skill6ID, card.Skill6Level, card.Skill6Condition),
        new(card.Skill7ID, card.Skill7Level, card.Skill7Condition),
        new(card.Skill8ID, card.Skill8Level, card.Skill8Condition),
        new(card.Skill9ID, card.Skill9Level, card.Skill9Condition),
        new(card.Skill10ID, card.Skill10Level, card.Skill10Condition),
    ];

    /// <summary>Parses the condition for unlocking a skill. Returns null if the condition is invalid. The skill then stays locked forever.</summary>
    public static (SkillUnlockType Type, int Number)? Read(string condition)
    {
        var sign = condition.IndexOf(">=", StringComparison.Ordinal);
        if (sign <= 0 || !int.TryParse(condition.AsSpan(sign + 2), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
            return null;
        if (Names("star"))
            return (SkillUnlockType.TYPE_STAR, number);
        if (Names("plevel"))
            return (SkillUnlockType.TYPE_STAR_LEVEL, number);
        return Names("level") ? (SkillUnlockType.TYPE_LEVEL, number) : null;

        bool Names(string keyword) => condition.Contains(keyword, StringComparison.OrdinalIgnoreCase);
    }
}
