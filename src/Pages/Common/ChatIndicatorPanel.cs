using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Settings;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Shows a short message that rises, stays for a moment and fades. Also shows an icon while the player records a voice message.</summary>
public sealed class ChatIndicatorPanel : MenuPanel
{
    /// <summary>
    /// Y position of the message while a dialog box asks the player to confirm something. The message then appears below the dialog box.
    /// </summary>
    private const float BelowQuestion = -310;

    private const int Recording = 0;
    private const int Toast = 1;
    private const int Cancelling = 2;

    private const float RiseSeconds = 0.3f;
    private const float LeastStay = 1;
    private const float FadeSeconds = 0.5f;

    /// <summary>
    /// How much text a player can read in a second. This determines how long a message stays visible. The text is measured by its area (width times
    /// height), not by its number of letters, because letters take longer to read in some languages than in others.
    /// </summary>
    private const float AreaPerSecond = 10_000;

    private const float LeastWidth = 600;
    private const float Margin = 100;

    private const float RiseWay = 300;

    /// <summary>
    /// The message moves up or down to keep clear of what the tutorial highlights, but at most this far from the center of the screen.
    /// </summary>
    private const int FurthestPlace = 400;
    private const int PlaceStep = 40;

    public Node RecordIndicator;
    public Widget TooFastIndicator;
    public Label TooFastLabel;
    public Node CancelRecordIndicator;

    /// <summary>
    /// What the page shows: <see cref="Recording"/>, <see cref="Cancelling"/>, or <see cref="Toast"/> for a short message. If the page was opened
    /// with a text, that text is the message.
    /// </summary>
    private int Kind => InitialData as int? ?? Toast;

    /// <summary>The preferred Y position of messages in a siege. 0 outside sieges.</summary>
    private static float HeightInSiege =>
        MenuManager.Instance.ShowPanels.Select(static page => page.NewsHeight).FirstOrDefault(static height => height != 0);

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
        var place = new Vector3(0, FreeHeight(HeightInSiege), 0);
        MenuHelper.AddTweenPostion(TooFastIndicator.Node, RiseSeconds, place - new Vector3(0, RiseWay, 0), place, callback: () => TooFastIndicator.StartTask(MakeWay()));
        MenuHelper.AddTweenAlpha(TooFastIndicator.Node, RiseSeconds, 0, 1, callback: Fade);
    }

    /// <summary>
    /// Returns the best Y position for the message. If a dialog box asks the player to confirm something, the message goes below the box. During the
    /// tutorial and in a siege, the message covers as little text and as few buttons as possible.
    /// </summary>
    /// <param name="wished">The preferred Y position.</param>
    private float FreeHeight(float wished)
    {
        if (MenuManager.Instance.isPageShowed(Const.Menu.PAGE_MESSAGEBOX_CONFIRM))
            return BelowQuestion;
        if (MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().LastOrDefault() is { } lesson)
            return lesson.FreeHeight(TooFastIndicator.Size, Heights(wished, PlaceStep));
        return HeightInSiege == 0 ? wished : ClearHeight(wished);
    }

    /// <summary>
    /// Returns the Y position at which the message covers as few buttons and texts as possible. The signs on the field of a siege don't count, because
    /// they are everywhere.
    /// </summary>
    private float ClearHeight(float wished)
    {
        var rooms = Heights(wished, PlaceStep / 2).Select(height => Rect.Around(new Vector2(0, height), TooFastIndicator.Size));
        return ClearRoom.Beside(Node, rooms, TutorialSystem.WorldLayer).Center.Y;
    }

    /// <summary>Returns all Y positions that the message can have, the preferred one first.</summary>
    private static IEnumerable<float> Heights(float wished, int step) =>
        Enumerable.Range(-FurthestPlace / step, 2 * FurthestPlace / step + 1).Select(place => (float)place * step).OrderBy(Math.Abs).Prepend(wished);

    /// <summary>
    /// While a short message is visible, regularly moves it, because something may have opened at its place.
    /// </summary>
    private IEnumerator<Wait> MakeWay()
    {
        do
        {
            TooFastIndicator.Node.LocalPosition = new Vector3(0, FreeHeight(TooFastIndicator.Node.LocalPosition.Y), 0);
            yield return Wait.RealSeconds((float)TutorialControllerBase.LookSeconds);
        }
        while (TooFastIndicator.Alpha > 0);
    }

    /// <summary>Fades out the message after the time needed to read it.</summary>
    private void Fade()
    {
        var stay = Math.Max(LeastStay, TooFastLabel.PrintedWidth * TooFastLabel.PrintedHeight / AreaPerSecond);
        MenuHelper.AddTweenAlpha(TooFastIndicator.Node, FadeSeconds, 1, 0, stay);
    }
}
