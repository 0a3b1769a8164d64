using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>Describes the effects of fates and the heroes that they need. A fate is a bonus for certain heroes who are in the same team.</summary>
public static class Fates
{
    /// <summary>Returns one text for each effect, like "Attack +5%" or "Soldiers +150". Skips effects that aren't in the tables.</summary>
    public static List<string> EffectTexts(this EffectFateData fate)
    {
        var texts = new List<string>();
        foreach (var effect in fate.effects.Select(BuffEffect.ParseFate))
        {
            if (EffectEffectTable.Instance.findByID(effect.Id) is { } row)
                texts.Add(Wording.Gain(Util._T(row.Name), effect.Percent, effect.Addition));
        }

        return texts;
    }

    /// <summary>Returns the other heroes that the fate needs besides the given one.</summary>
    public static List<HeroHeroClassData> PartnersOf(this EffectFateData fate, int heroClass) =>
        [.. fate.HeroIds.Where(id => id != 0 && id != heroClass).Select(HeroHeroClassTable.Instance.findById).OfType<HeroHeroClassData>()];

    public static bool IsCompleteIn(this EffectFateData fate, FateTeamType kind, int index) => EffectData.Instance.GetIsTeamIn(fate.HeroIds, kind, index);
}
