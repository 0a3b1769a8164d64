/*
 * Fills a list with one row per guild technology, and redraws all of it when the player's
 * technology data is reported as changed.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Guild;

/// <summary>Lists all technologies that guild members can study, with the player's levels.</summary>
public sealed class GuildTech : GuildTab
{
    public UIBetterWrapContent TechWrapContent;

    protected override void _prepare_() => ShowAll();

    protected override void Follow(Following on) => on.Hear(Guild.OnUpdateTechUserBuff, _ => ShowAll());

    /// <summary>
    /// The list holds only ids. Each row looks up its data when drawn, and its click passes the
    /// same id to the detail page.
    /// </summary>
    private void ShowAll() => TechWrapContent.Show([.. GuildTechSkillInfoWrapper.All], static (GuildTechSkillItem row, int id) =>
    {
        row.Refresh(GuildTechSkillInfoWrapper.Of(id).Data);
        Events.Of(row).Click.Set(() => MenuManager.Instance.showPage(Const.Menu.PAGE_GUILD_TECH_SKILL_INFO, id));
    });
}
