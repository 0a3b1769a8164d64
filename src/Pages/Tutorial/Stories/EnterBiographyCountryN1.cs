using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Into the first battle of the country's story.</summary>
public sealed class EnterBiographyCountryN1 : GuideStep
{
    private const string Chapters = "PageBiographyCountryCountry";
    private const string Briefing = "PageBiographyInfoUI";
    private const string LineUp = "PagePvpFormationSetting";

    protected override IEnumerator<Wait> Guide()
    {
        yield return Said();
        yield return Press("PageBiography", "BioCountryBtn", When(Chapters, "on_bio_country_show_end"));
        yield return Press(Chapters, "BioCountryChapterItem", When(Briefing, "on_bio_info_show_end"));
        var enemy = When("PageBattleInfo", "on_battle_info_show_end");
        yield return Press(Briefing, "BioInfoOKBtn", "on_bio_info_click_ok");

        // The story is told first.
        Free(true);
        yield return enemy;
        Free(false);
        yield return Press("PageBattleInfo", "BattleInfoUIStartButton", When(LineUp, "on_pvp_formation_setting_show_end"));
        yield return PressIntoBattle(LineUp, "PcpFormationSettingStartButton", "on_pvp_formation_setting_click_start_button");
    }
}
