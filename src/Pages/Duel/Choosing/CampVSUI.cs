/*
 * Offers three fixed opponents, each as a painting with a button. The setup calls Offer once for
 * each card, which fills the picture and makes picture and button lead to the same choice.
 * Choosing closes this page and opens the hero choice for a training duel against that enemy ID.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Duel;

/// <summary>The three opponents for training duels in the camp.</summary>
public sealed class CampVSUI : PopupPage
{
    /// <summary>The part of a painting that is shown on a card, in texture coordinates.</summary>
    private static readonly Rect cardView = new(0.2f, 0.1f, 0.58f, 0.9f);

    public Image EasyTexture;
    public Image NormalTexture;
    public Image HardTexture;
    public Button EasyButton;
    public Button NormalButton;
    public Button HardButton;
    public Node CloseButton;
    public Node ColliderObject;

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderObject);
        Offer(EasyButton, EasyTexture, paint: 87, enemy: 90000);
        Offer(NormalButton, NormalTexture, paint: 53, enemy: 90001);
        Offer(HardButton, HardTexture, paint: 28, enemy: 90002);
    }

    private void Offer(Button button, Image picture, int paint, int enemy)
    {
        Util.SetCharacterPaint(picture, paint);
        picture.Uv = cardView;
        button.Click.Set(Choose);
        Events.Of(picture).Click.Set(Choose);

        // A local function, so that each card's handlers keep the enemy ID of their own Offer
        // call.
        void Choose()
        {
            Leave();
            MenuHelper.ShowVSChooseHeroPage(VSType.TRAINNING, enemy);
        }
    }
}
