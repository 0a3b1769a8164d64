using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Settings;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>A text that rises, stays for a moment and fades; and the signs of a voice message that is being recorded.</summary>
public sealed class ChatIndicatorPanel : MenuPanel
{
    private const int Recording = 0;
    private const int Toast = 1;
    private const int Cancelling = 2;

    private const float RiseSeconds = 0.3f;
    private const float LeastStay = 1;
    private const float FadeSeconds = 0.5f;

    /// <summary>So large a piece of printed text is read in a second, in either language.</summary>
    private const float AreaPerSecond = 10_000;

    private const float LeastWidth = 600;
    private const float Margin = 100;

    private const float RiseWay = 300;

    /// <summary>So far from the middle it stands while the guide's finger points at something: in the other half of the screen.</summary>
    private const float AwayFromFinger = 340;

    public Node RecordIndicator;
    public Widget TooFastIndicator;
    public Label TooFastLabel;
    public Node CancelRecordIndicator;

    /// <summary>A number names the sign; anything else is the text to show.</summary>
    private int Kind => InitialData as int? ?? Toast;

    private static Vector3 FreePlace
    {
        get
        {
            var finger = MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().LastOrDefault()?.FingerObject;
            if (finger is not { ActiveInTree: true })
                return Vector3.Zero;
            return new Vector3(0, finger.Position.Y < 0 ? AwayFromFinger : -AwayFromFinger, 0);
        }
    }

    protected override void _prepare_()
    {
        RecordIndicator.Active = Kind == Recording;
        CancelRecordIndicator.Active = Kind == Cancelling;
        TooFastIndicator.Node.Active = Kind == Toast;
        switch (Kind)
        {
            case Recording:
                MusicPlayer.IsMuted = true;
                Audio.IsMuted = true;
                break;
            case Toast:
                ShowToast(InitialData?.ToString() ?? "");
                break;
            case Cancelling:
                break;
            default:
                Log.Error("unknown error");
                break;
        }
    }

    protected override void _submit_()
    {
        if (Kind == Recording)
        {
            MusicPlayer.IsMuted = !SettingManager.Instance.MusicOn;
            Audio.IsMuted = !SettingManager.Instance.SoundOn;
        }
    }

    private void ShowToast(string text)
    {
        Audio.Play(Const.SoundEffect.TEXT_TIP);
        TooFastLabel.Text = text;
        TooFastIndicator.Width = Math.Max(LeastWidth, TooFastLabel.PrintedWidth + Margin);
        TooFastIndicator.Height = TooFastLabel.PrintedHeight + Margin / 4;
        var place = FreePlace;
        MenuHelper.AddTweenPostion(TooFastIndicator.Node, RiseSeconds, place - new Vector3(0, RiseWay, 0), place);
        MenuHelper.AddTweenAlpha(TooFastIndicator.Node, RiseSeconds, 0, 1, callback: Fade);
    }

    /// <summary>A sentence stays until it can have been read.</summary>
    private void Fade()
    {
        var stay = Math.Max(LeastStay, TooFastLabel.PrintedWidth * TooFastLabel.PrintedHeight / AreaPerSecond);
        MenuHelper.AddTweenAlpha(TooFastIndicator.Node, FadeSeconds, 1, 0, stay);
    }
}
