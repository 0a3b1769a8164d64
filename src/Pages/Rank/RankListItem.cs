using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Pages.Rank;

/// <summary>One entry in a ranking of players. A tap on another player's entry opens a menu, for example to add this player as a friend.</summary>
public sealed class RankListItem : Component
{
    private const int Medals = 3;

    /// <summary>Rankings never show portrait 3. Rulers with this portrait are shown with portrait 2 instead.</summary>
    private const int SecondIcon = 2, ThirdIcon = 3;

    public Sprite RankIndexSprite;
    public Label RankIndex;
    public Image IconTexture;
    public Label Name;
    public Sprite Seal;
    public Label Lable1;
    public Label Lable2;
    public Label Lable3;
    public Label Lable4;
    public Node Myself;
    public Button ClickButton;

    public uint UserId { get; private set; }

    internal static string TitleName(uint title) => TitleTitleTable.Instance.findById((int)title) is { } row ? Util._T(row.TitleName) : "";

    /// <summary>Returns the id of a ruler's portrait. Use this for all pictures of the ruler, so that they show the same person.</summary>
    internal static int FaceOf(TopListData ruler) => ruler.Icon == ThirdIcon ? SecondIcon : (int)ruler.Icon;

    /// <summary>Returns the value by which a ruler is ranked.</summary>
    internal static string ValueOf(TopListData ruler, RankType type) => type switch
    {
        RankType.RANK_LEVEL => $"{ruler.Level}",
        RankType.RANK_REPUTATION => $"{ruler.Reputation}",
        RankType.RANK_PVP => $"{PowerOf(ruler.TroopInfo)}",
        _ => $"{ruler.RankValue}",
    };

    public void InitRankData(TopListData ruler, RankType type)
    {
        UserId = ruler.UserID;
        Myself.Active = UserId == Player.PlayerId;
        RankIndexSprite.Node.Active = ruler.SortID <= Medals;
        RankIndex.Node.Active = ruler.SortID > Medals;
        RankIndex.Text = $"{ruler.SortID}";
        if (ruler.SortID <= Medals)
            RankIndexSprite.SpriteName = $"WorldWarRank_{ruler.SortID - 1}";
        ResourceManager.getPlayerIcon(FaceOf(ruler), icon =>
        {
            // Ignore the icon if the row was reused for another ruler in the meantime.
            if (UserId == ruler.UserID)
                IconTexture.Alive()?.Texture = icon;
        });
        Name.Text = Util.GetNickName(ruler.Nick);
        Seal.SpriteName = ForceLook.Seal((int)ruler.Force);
        Lable2.Text = Util.sGetForceName(ruler.Force, withColor: false);
        Lable3.Text = TitleName(ruler.Title);
        Lable1.Text = type == RankType.RANK_LEVEL ? $"{ruler.Reputation}" : $"{ruler.Level}";
        Lable4.Text = ValueOf(ruler, type);
        ClickButton.Click.Set(() =>
        {
            if (!Myself.Active && Door.Exists(Const.Menu.PAGE_CHAT_FRIEND_POPUP))
                MenuHelper.ShowPlayerOperationPage(UserId);
        });
    }

    private static int PowerOf(TroopInfo? troop) => troop?.General
        .Where(static hero => HeroHeroTable.Instance.findById((int)hero.Heroid) != null)
        .Sum(hero => HeroPowerHelper.GetPowerFromBattleEnemy(troop, hero)) ?? 0;
}
