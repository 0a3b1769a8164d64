/*
 * Opens the pages about heroes, skills, teams and biographies by packing the caller's values into
 * the single argument that a page accepts. Most methods hand this object straight to the page
 * manager, but the hero page first waits for the current world stage. An optional callback goes to
 * the page manager as well, in some methods wrapped by Over and in others unchanged.
 */
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <content>Opens pages about heroes, their skills, teams and biographies.</content>
public static partial class MenuHelper
{
    /// <summary>Opens the page of a hero, after requesting data that the page needs.</summary>
    public static void ShowHeroInfoPage(LocalHeroData heroData, IReadOnlyList<LocalHeroData>? heroList, ActionResult? cb = null) =>
        TheWorldTrendHelper.GetCurrentStage(stage => Pages.showPage(
            PAGE_HERO_INFO, new HeroInfoDataWrapper { HeroData = heroData, HeroList = heroList, CurrentWorldObjStage = stage }, Over(cb)));

    /// <summary>
    /// Opens at once and leaves CurrentWorldObjStage unset. ShowPropDetailPage opens the same page
    /// with a bare LocalHeroData, so the page must accept both types.
    /// </summary>
    public static void ShowFeastHeroPage(LocalHeroData heroData, IReadOnlyList<LocalHeroData>? heroList) =>
        Pages.showPage(PAGE_FEAST_HERO, new HeroInfoDataWrapper { HeroData = heroData, HeroList = heroList });

    public static void ShowSkillUpPage(long heroUID, LocalHeroSkillData skillData) =>
        Pages.showPage(PAGE_SKILL_UP, new SkillUpDataWrapper { HeroUID = heroUID, SkillData = skillData });

    public static void ShowSkillUnlockPage(long heroUID, int skillId) =>
        Pages.showPage(PAGE_SKILL_UNLOCK, new SkillUnlockDataWrapper { HeroUID = heroUID, SkillId = skillId });

    public static void ShowFormationHeroPage(int row, int column, int entrance) =>
        Pages.showPage(PAGE_HERO_LIST, new FormationSettingDataWrapper { Row = row, Column = column, Entrance = entrance });

    public static void ShowTroopPage(
        TroopPageType type, int row, bool autoSave = true, ActionResult? cb = null, SexType sex = SexType.INVALID, List<int>? force = null) =>
        Pages.showPage(PAGE_TROOP_SETTING_UI, new TroopShowData(type, row, autoSave, sex, force), Over(cb));

    /// <summary>Opens the page that presents new heroes to the player. Does nothing if <see cref="PlayerData.GetHeroList"/> is empty.</summary>
    public static void ShowGetHeroList()
    {
        var heroes = Player.GetHeroList;
        // Drops ids without a row in the hero table before counting. If the list holds two ids and
        // neither has a row, the count becomes 0 and no page opens.
        heroes.RemoveAll(static id => HeroHeroTable.Instance.findById(id) == null);
        if (heroes.Count > 0)
            Pages.showPage(PAGE_GET_HERO);
    }

    /// <summary>
    /// The callback travels inside the data, so showPage doesn't receive it as its own callback.
    /// </summary>
    public static void ShowBioHeroComplete(string text, Action? cb) =>
        Pages.showPage(PAGE_BIO_HERO_INFO_COMPLETE, new BioHeroDoneData { text = text, cb = cb });

    public static void ShowBioHeroInfo(int heroClass, int currentStep = 1, ActionResult? cb = null) =>
        Pages.showPage(PAGE_BIO_HERO, new BiographyInputData(heroClass, currentStep, IsHeroBio: true), cb);

    public static void ShowBioCountryChapter(int country, int currentChapter = 1, ActionResult? cb = null) =>
        Pages.showPage(PAGE_BIO_COUNTRY_COUNTRY, new BiographyInputData(country, currentChapter, IsHeroBio: false), cb);

    /// <summary>
    /// Both flags are passed by position. Swapping them would still compile.
    /// </summary>
    public static void ShowBioInfoUI(int country, int currentChapter = 1, bool varBool = false, ActionResult? cb = null, bool isRecev = false) =>
        Pages.showPage(PAGE_BIO_INFO_UI, new BiographyInputData(country, currentChapter, varBool, isRecev), cb);
}
