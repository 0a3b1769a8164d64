using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Guild;

/// <summary>The player's level in a technology.</summary>
/// <param name="CurLevel">0 if the player hasn't studied it.</param>
/// <param name="RemainTime">Seconds until the next level is reached.</param>
public sealed record GuildTechSkillWrapper(int ID, GuildTechSkillState State = GuildTechSkillState.Normal, int CurLevel = 0, float RemainTime = 0)
{
    public string Description => Util._T(GuildTechTable.Instance.findByIDAndLevel(ID, 1)?.Desc ?? "");

    public string NowEffect => CurLevel == 0 ? Util._T("LOC_UI_COMMON_NONE") : EffectOf(CurLevel);

    public string NextEffect => State == GuildTechSkillState.MaxLevel ? Util._T("LOC_GUILD_LEVELUP_LEVELMAX") : EffectOf(CurLevel + 1);

    private string EffectOf(int level) => Util.Listed((GuildTechTable.Instance.findByIDAndLevel(ID, level)?.effects ?? [])
        .Select(BuffEffect.Parse).Select(static effect =>
            Wording.Gain(Util._T(EffectEffectTable.Instance.findByID(effect.Id)?.Name ?? ""), effect.Percent, effect.Addition)));
}
