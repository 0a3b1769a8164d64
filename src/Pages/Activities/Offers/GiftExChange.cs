/*
 * Sends the typed gift code to the server when the player presses the button or submits the input
 * field. Both ways run the same handler, which prompts for a code instead if the field is empty.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Activities;

/// <summary>Lets the player enter a gift code. The code is sent exactly as typed.</summary>
public sealed class GiftExChange : OfferPage
{
    private const string Prompt = "LOC_UI_GIFTEXCHANGE_ENTER_REDEEN_CODE";
    private const int Hostess = 172;

    public Button ExchangeBtn;
    public InputField InputData;
    public Image HeroPaint;

    protected override void _init_()
    {
        base._init_();
        ExchangeBtn.Click.Set(OnClickExchangeBtn);
        InputData.Submitted.Set(_ => OnClickExchangeBtn());
    }

    protected override void _prepare_()
    {
        InputData.Value = "";
        Util.SetCharacterPaint(HeroPaint, Hostess);
    }

    private void OnClickExchangeBtn()
    {
        // Only a text of length 0 is stopped here. A single space has length 1, so it is sent.
        if (InputData.Value.Length == 0)
            MenuHelper.ShowMessageBoxPage(Util._T(Prompt));
        else
            this.Ask(MessageId.ReqGiftCode, new ReqGiftCode { GiftCode = InputData.Value });
    }
}
