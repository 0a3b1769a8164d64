using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Court;

/// <summary>Describes one privilege of a rank.</summary>
public sealed class CityCityHallTitleRankBonus : Component
{
    /// <summary>
    /// Index of the privilege that improves the player's attributes. Only this privilege has a button that opens an additional note.
    /// </summary>
    private const int WithNote = 2;

    public Sprite BonusName;
    public Label BonusTitle;
    public Label BonusDesc1;
    public Label BonusDesc2;

    /// <summary>Shown if the text is too long for the panel and can be scrolled.</summary>
    public Node Hint;

    public Button TitleBonusButton;
    public ScrollView ScrollView;
    public Image BackgroundTexture;
    public Node ColliderObject;
    public Button CloseButton;
    public CityCityHallTitleRankBonusTitle BonusTitlePage;

    public void Show(TitleRankData rank, int index)
    {
        Node.Active = true;
        BonusName.SpriteName = Util._T(rank.BonusNameSprite[index]);
        BonusTitle.Text = Util._T(rank.BonusTitle[index]);
        BonusDesc1.Text = Util._T(rank.BonusDesc1[index]);
        BonusDesc2.Text = Util._T(rank.BonusDesc2[index]);
        ScrollView.ResetToStart();
        Hint.Active = ScrollView.Panel.ClipSize.Y <= BonusDesc1.Height;
        TitleBonusButton.Node.Active = index == WithNote;
        TitleBonusButton.Click.Set(() => BonusTitlePage.Show(rank));
        BackgroundTexture.Texture = ResourceManager.getPaintBackground(rank.BonusTexture[index]);
        BackgroundTexture.Uv = new Rect(rank.X1[index], rank.Y1[index], rank.Ratio1[index], rank.Ratio1[index]);
    }

    public void Hide() => Node.Active = BonusTitlePage.Node.Active = false;

    protected override void OnWake()
    {
        Events.Of(ColliderObject).Click.Set(Hide);
        CloseButton.Click.Set(Hide);
    }
}
