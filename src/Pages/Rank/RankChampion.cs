using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Rank;

/// <summary>The top ruler of a ranking, with a large portrait and the value that determines the ranking.</summary>
public sealed class RankChampion : Component
{
    public Image Ground;
    public Image Paint;
    public Sprite Seal;
    public Label Name;
    public Label Office;
    public Label Measure;
    public Label Value;

    /// <summary>Shows the top ruler.</summary>
    /// <param name="measure">Name of the value that determines the ranking.</param>
    internal void Show(TopListData ruler, RankType type, string measure)
    {
        var country = (int)ruler.Force;
        Ground.Texture = ResourceManager.getTexture($"UI_HeroGround/{Const.GetHeroForceMarkByForce(country)}5");
        Paint.Texture = ResourceManager.getPlayerPaint(RankListItem.FaceOf(ruler));
        Seal.SpriteName = ForceForceTable.Instance.findById(country)?.IconBig ?? "";
        Name.Text = Util.GetNickName(ruler.Nick);
        Office.Text = RankListItem.TitleName(ruler.Title);
        Measure.Text = measure;
        Value.Text = RankListItem.ValueOf(ruler, type);
    }
}
