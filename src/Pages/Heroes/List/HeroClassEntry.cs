using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>Base class for rows about a hero class: portrait, name, and a progress bar for souls or friendship.</summary>
public abstract class HeroClassEntry : Component
{
    public Label HeroClassNameLabel;
    public Image HeroClassPaint;
    public Sprite HeroClassLegionType;
    public Label HeroClassProgress;
    public ProgressBar HeroClassProgressBar;

    /// <summary>
    /// The frame around the portrait. Its color shows how many stars the hero has. Its shape shows what the progress bar counts: souls or friendship.
    /// </summary>
    public Sprite HeroClassFrame;

    public int HeroClass { get; private set; }

    protected void ShowSouls(int heroClass)
    {
        var frame = Const.GetGeneralSoulFrameByStar(HeroOrder.StarOf(heroClass));
        Show(heroClass, frame, Player.GetGeneralSoulByClass(heroClass), SoulTab.Needed(heroClass) ?? 0);
    }

    /// <summary>Shows the progress to the next friendship level.</summary>
    /// <returns>The current friendship level.</returns>
    protected int ShowFriendship(int heroClass)
    {
        var friendship = Player.GetHeroFriendshipByClass(heroClass) ?? new HeroFriendshipData(heroClass, 0, 0);
        var levels = HeroFriendshipLevelUpTable.Instance;
        var row = levels.findByLevel(friendship.Level) ?? levels.findByLevel(PlayerCommonDataTable.Instance.row(0).FriendShipMaxLevel);
        Show(heroClass, Const.GetFriendShipFrameByStar(HeroOrder.StarOf(heroClass)), friendship.Exp, row?.Exp ?? 0);
        return friendship.Level;
    }

    private void Show(int heroClass, string frame, int held, int needed)
    {
        HeroClass = heroClass;
        HeroClassNameLabel.Text = Util.sGetHeroNameByClass(heroClass);
        HeroClassPaint.Texture = ResourceManager.getHeroIconByClass(heroClass);
        HeroClassLegionType.SpriteName = Const.GetHeroTypeIconByClass(heroClass);
        HeroClassFrame.SpriteName = frame;
        HeroClassProgress.Text = $"{held}/{needed}";
        HeroClassProgressBar.Value = (float)held / needed;
    }
}
