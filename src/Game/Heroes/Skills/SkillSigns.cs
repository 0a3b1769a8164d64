/*
 * Tests a skill against a fixed table of effect types and returns the sprite names of those that
 * match.
 */
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>The icons for a skill's effects: damage, healing, strengthening and weakening.</summary>
public static class SkillSigns
{
    /// <summary>
    /// The order of these rows is the order of the sprites in the result.
    /// </summary>
    private static readonly (SkillType Type, string Sprite)[] showTypes =
    [
        (SkillType.DAMAGE, "BattleSkillType1"),
        (SkillType.HEAL, "BattleSkillType5"),
        (SkillType.BUFF, "BattleSkillType2"),
        (SkillType.DEBUFF, "BattleSkillType6"),
    ];

    public static string[] Of(HeroSkillSkillData skill) => [.. showTypes.Where(sign => skill.CheckTypes(sign.Type)).Select(static sign => sign.Sprite)];
}
