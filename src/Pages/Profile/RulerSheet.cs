/*
 * Turns plain ids into texts, sprites and hero cards by looking them up in the data tables. Each
 * Show method writes its own widgets and keeps no other state, so a page can call them in any
 * order and repeat just one when its data changes.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Profile;

/// <summary>The part that all profiles share: the ruler's name, country, home city, office and guild, and their strongest heroes.</summary>
public sealed class RulerSheet : Component
{
    public Image PlayerPaint;
    public Sprite ForceSeal;
    public Label PlayerName;
    public Label PlayerLevel;
    public Label PlayerId;
    public Label PlayerForce;
    public Label PlayerCampCity;
    public Label PlayerOffical;
    public Label PlayerLegion;
    public HeroListHeroEntry[] Heroes;

    public static string TitleName(int title) => TitleTitleTable.Instance.findById(title) is { } row ? Util._T(row.TitleName) : "";

    public void Show(string name, long id, int icon, int level)
    {
        PlayerName.Text = name;
        PlayerId.Text = $"{id}";
        PlayerLevel.Text = Wording.Level(level);
        // An icon without a table row leaves the previous portrait in place.
        if (PlayerPlayerTable.Instance.findByID(icon) is { } face)
            PlayerPaint.Texture = ResourceManager.getTexture(ResourceManager.getPaintAssetPath(face.PaintID));
    }

    public void ShowStanding(int force, int campCity, int rank, int title)
    {
        ForceSeal.SpriteName = ForceForceTable.Instance.findById(force)?.IconBig ?? "";
        PlayerForce.Text = Util.sGetForceName((uint)force, withColor: false);
        // The fallback is a text key, not a text, so it has to go through the translation too.
        PlayerCampCity.Text = Util._T(WorldCityCityTable.Instance.findById(campCity)?.LocName ?? "LOC_UI_COMMON_NONE");
        PlayerOffical.Text = Util.OfficeName((uint)rank, (uint)title);
    }

    public void ShowLegion(string? name) => PlayerLegion.Text = name ?? Util._T("LOC_UI_PLAYERINFOPROPERTYSUCCINT_NOT_JOIN");

    /// <summary>Shows the first heroes of a list, one per card.</summary>
    public void ShowHeroes(IEnumerable<LocalHeroData> heroes, bool areOwn)
    {
        // Takes the heroes in the given order, so callers sort them first. With five cards and
        // three heroes, cards 0 to 2 are filled and cards 3 and 4 are hidden.
        var shown = heroes.Take(Heroes.Length).ToList();
        foreach (var (i, card) in Heroes.Index())
        {
            card.Node.Active = i < shown.Count;
            if (i < shown.Count)
                card.InitData(shown[i], isShowGray: areOwn, HeroInfoType.None, canStarUp: false);
        }
    }
}
