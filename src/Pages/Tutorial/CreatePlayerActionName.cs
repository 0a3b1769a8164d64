/*
 * Runs the page where the player picks a ruler and a name. Init connects the input field and the
 * buttons and sets the portraits, then Show selects the male ruler and suggests a name. Later
 * choices also go through Choose, which stores Sex; the base class uses it to draw names and to
 * fill in the request to the server. The step is done when the base class gets a reply without an
 * error.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player chooses a male or female ruler, and enters a name or draws a random one.</summary>
public sealed class CreatePlayerActionName : CreatePlayerAction
{
    /// <summary>
    /// The two Korean numbers go to SetHeroPaint and the next two to SetCharacterPaint, so the
    /// pairs can't be exchanged.
    /// </summary>
    private const int KoreanLady = 119;
    private const int KoreanLord = 182;
    private const int Lady = 2002;
    private const int Lord = 2001;
    private const int SecondSeason = 2;

    private const float LightenSeconds = 0.5f;

    private static readonly Color unchosen = Color.Parse("7A8088");
    private static readonly Color rule = Color.Parse("6F5C44");

    /// <summary>Covers the scene before and after the step.</summary>
    public Widget Dark;

    public Node NameObject;
    public Image MalePaint;
    public Image FemalePaint;
    public Node MaleSfx;
    public Node FemaleSfx;
    public Node LastObj;
    /// <summary>
    /// The nullable fields may be left unset by a layout; the code skips them when they are null.
    /// </summary>
    public Label? LimitLabel;
    public Node? RandomButton;
    public Button? ButtonMale;
    public Button? ButtonFemale;
    public Node? NameBottomEffect;

    public override void Init(TutorialControllerBase controller)
    {
        base.Init(controller);
        LastNameInput.Submitted.Set(GetStringNameInput);
        LastNameInput.Limit = NameRules.Current.Most;
        Bind(ConfirmButton, OnClickConfirmButton);
        Bind(RandomButton, DrawName);
        Bind(ButtonMale?.Node, ChooseLord);
        Bind(MalePaint.Node, ChooseLord);
        Bind(ButtonFemale?.Node, ChooseLady);
        Bind(FemalePaint.Node, ChooseLady);
        ShowPaintings();
        LastNameInput.Changed.Set(ShowRules);
        // Called once directly, so that the label has its text before the player types anything.
        ShowRules(LastNameInput.Value);
        NameBottomEffect?.Active = !PlatformUtils.IsKorea();
    }

    public override void Show()
    {
        base.Show();
        NameObject.Active = true;
        AlphaTween.Begin(Dark.Node, LightenSeconds, 0);
        // Calls Choose and not ChooseLord: Sex is MALE from the start, so ChooseLord would return
        // without setting the colours or suggesting a name.
        Choose(SexType.MALE);
        // Comes after Choose, which suggests a random name; here a Korean player in the second
        // season gets their existing name instead.
        if (PlatformUtils.IsKorea() && PlayerData.Instance is { PlayerName.Length: > 0 } known && known.GetSeasonID() == SecondSeason)
            LastNameInput.Value = known.PlayerName;
        InitNameState();
    }

    public override void Hide()
    {
        NameObject.Active = false;
        Dark.Alpha = 1;
    }

    private static void Bind(Node? node, Action click)
    {
        if (node != null)
            Events.Of(node).Click.Set(click);
    }

    private void ShowPaintings()
    {
        if (PlatformUtils.IsKorea())
        {
            Util.SetHeroPaint(FemalePaint, KoreanLady);
            Util.SetHeroPaint(MalePaint, KoreanLord);
            return;
        }

        Util.SetCharacterPaint(FemalePaint, Lady);
        Util.SetCharacterPaint(MalePaint, Lord);
        // A Uv that starts at 0 with width 1 becomes one that starts at 1 with width -1, so the
        // image is read from right to left.
        Mirror(MalePaint);
    }

    /// <summary>Mirrors a portrait. All portraits look to the left, so the one on the left side must be turned towards the middle.</summary>
    private static void Mirror(Image image) => image.Uv = new Rect(image.Uv.Right, image.Uv.Y, -image.Uv.Width, image.Uv.Height);

    private void ChooseLord()
    {
        // Tapping the ruler who is already chosen changes nothing; otherwise each tap would draw a
        // new name.
        if (Sex != SexType.MALE)
            Choose(SexType.MALE);
    }

    private void ChooseLady()
    {
        if (Sex != SexType.FEMALE)
            Choose(SexType.FEMALE);
    }

    private void Choose(SexType sex)
    {
        // Must be set before DrawName runs, because the table for the second part of the name
        // depends on it.
        Sex = sex;
        var isLord = sex == SexType.MALE;
        MalePaint.Color = isLord ? Color.White : unchosen;
        FemalePaint.Color = isLord ? unchosen : Color.White;
        MaleSfx.Active = isLord;
        FemaleSfx.Active = !isLord;
        ButtonMale?.Selected = isLord;
        ButtonFemale?.Selected = !isLord;
        DrawName();
    }

    /// <summary>Adapts the name fields and the button for random names to the language.</summary>
    private void InitNameState()
    {
        var language = BuildConfig.Instance.Lang;
        if (language == LocalizationManager.Language.VIETNAM)
            LastObj.LocalPosition = new Vector3(447, 0, 0);
        if (language == LocalizationManager.Language.KOREAN)
            RandomButton?.Active = false;
        LastObj.Active = true;
    }

    /// <summary>Shows the rules for names while the player is typing.</summary>
    private void ShowRules(string name)
    {
        // An empty field counts as no fault, so the player sees the rule about length in the
        // normal colour before typing.
        var fault = name.Length == 0 ? null : NameRules.Current.FindFault(name);
        LimitLabel?.Text = fault ?? NameRules.Current.LengthText;
        LimitLabel?.Color = fault == null ? rule : Verdict.BadColor;
    }

    /// <summary>
    /// Puts the cut text back into the field, which is where the confirm button reads the name.
    /// </summary>
    private void GetStringNameInput(string text) => LastNameInput.Value = NameRules.Cut(text, BuildConfig.Instance.Lang);
}
