using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>The introduction to a new season. It ends with a summary of what the player keeps from the last season.</summary>
public sealed class TutorialStartAnimation : TutorialActionBase
{
    private const int CONTENT_MAX_HEIGHT = 166;
    private const float TWEEN_TIME = 1;
    private const float ENABLE_UI_TIME = 0.9f;
    private const float CHARACTER_MOVE_INTERVAL = 0.05f;
    private const float ReadSeconds = 2;
    private const string TalkBackground = "HutDay";
    private const string Npc = "npc";

    private static readonly string[] paintBGs = ["Season_Bg01", "Season_Bg02", "Season_Bg03"];

    /// <summary>
    /// What the player keeps from the last season, such as their level. Each entry also has the key of the text that shows the value.
    /// </summary>
    private static readonly (PlayChangePermission Kind, string Text)[] holdings =
    [
        (PlayChangePermission.PLAYER_LEVEL, "LOC_UI_SECOND_SCRIPT_PLAYER_LEVEL_1"),
        (PlayChangePermission.PLAYER_CONTRIBUTION, "LOC_UI_SECOND_SCRIPT_GUILD_LEVEL_1"),
        (PlayChangePermission.PLAYER_EXPLOIT, "LOC_UI_SECOND_SCRIPT_PLAYER_LEVEL_2"),
        (PlayChangePermission.PLAYER_REPUTATION, "LOC_UI_SECOND_SCRIPT_GUILD_LEVEL_2"),
        (PlayChangePermission.PLAYER_PVPSCORE, "LOC_UI_SECOND_SCRIPT_PLAYER_LEVEL_3"),
    ];

    public Image Background;
    public Widget BlackPage;

    /// <summary>
    /// The first screen, with captions. <see cref="SecondObj"/> is the second screen, with a dialog, and <see cref="ThirdObj"/> is the third, with a
    /// summary.
    /// </summary>
    public Node FirstObj;
    public Node SecondObj;
    public Node ThirdObj;

    /// <summary>Parent of the first picture's captions.</summary>
    public Node ContentFirst;
    public Node ContentSecond;
    public Node ContentThird;
    public Label Content1;
    public Label Content2;
    public Label Content3;
    public Label Content4;
    public Label Content5;
    public Label Content6;

    public Image HeroPaint;
    public Label DialogContent;
    public ScrollView ContentScrollView;
    public Node GoOnBtn;

    /// <summary>
    /// First line of the summary. The labels from here to <see cref="WuXun"/> show the entries of <see cref="holdings"/>, in the same order. Some
    /// labels have misleading names. For example, <see cref="Contribution"/> shows the player's reputation.
    /// </summary>
    public Label AreaLevel;
    public Label GuildLevel;
    public Label Repution;
    public Label Contribution;
    public Label WuXun;

    private string sentence = "";
    private int typed;
    private float timer;

    /// <summary>Text keys of the captions, one for each picture.</summary>
    public string[] VDialogs { get; set; } = [];

    /// <summary>Text keys of the spoken lines. <see cref="Paints"/> contains the speaker of each line, for example "npc1".</summary>
    public string[] Dialogs { get; set; } = [];

    public string[] Paints { get; set; } = [];

    public override void Show()
    {
        Done = false;
        ShowScreen(null);
        StartTask(Play());
    }

    public override void OnRestoreRequest(NetRestoreHandler handler)
    {
        base.OnRestoreRequest(handler);
        if (IsReportOpen)
            SetNewGuide(0);
        else
            Done = true;
    }

    /// <summary>Writes the text letter by letter. Even in a long frame, only one letter is added.</summary>
    protected override void OnUpdate()
    {
        if (typed >= sentence.Length)
            return;
        timer += Time.Delta;
        if (timer < CHARACTER_MOVE_INTERVAL)
            return;
        timer -= CHARACTER_MOVE_INTERVAL;
        SetDialogContent(sentence[..++typed]);
    }

    /// <summary>
    /// Ends the step if the server has accepted the report that the introduction is finished. Otherwise the player can press the button again.
    /// </summary>
    protected override void OnSetNewGuideSuc() => Done = ReportError == Protocol.ErrorCode.NoError;

    private static float SecondsFor(string text) => text.Length * CHARACTER_MOVE_INTERVAL + ReadSeconds;

    private static string ReplaceWithSpecifiedName(string text) => text.Replace("$playername$", Player.PlayerName);

    private IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(TWEEN_TIME);
        for (var picture = 0; picture < VDialogs.Length; picture++)
        {
            SetBackPage(true);
            yield return Wait.Seconds(TWEEN_TIME);
            NextStepShowBackground(paintBGs[Math.Min(picture, paintBGs.Length - 1)]);
            ShowScreen(FirstObj);
            SetBackPage(false);
            ShowCaptions(picture + 1);
            yield return Wait.Seconds(SecondsFor(Util._T(VDialogs[picture])));
        }

        SetBackPage(true);
        yield return Wait.Seconds(ENABLE_UI_TIME);
        NextStepShowBackground(TalkBackground);
        ShowScreen(SecondObj);
        SetDialogContent("");
        yield return Wait.Seconds(TWEEN_TIME);
        SetBackPage(false);
        yield return Wait.Seconds(0.5);
        foreach (var (place, key) in Dialogs.Index())
        {
            ShowSpeaker(Paints.ElementAtOrDefault(place) ?? "");
            sentence = ReplaceWithSpecifiedName(Util._T(key));
            typed = 0;
            timer = 0;
            yield return Wait.Seconds(SecondsFor(sentence));
            SetBackPage(true);
            sentence = "";
            typed = 0;
            SetDialogContent("");
            yield return Wait.Seconds(TWEEN_TIME);
            SetBackPage(false);
        }

        ShowSummary();
    }

    private void SetBackPage(bool isDark) => AlphaTween.Begin(BlackPage.Node, TWEEN_TIME, isDark ? 1 : 0);

    private void ShowScreen(Node? screen)
    {
        foreach (var other in (Node[])[FirstObj, SecondObj, ThirdObj])
            other.Active = other == screen;
    }

    private void NextStepShowBackground(string name) => Background.Texture = ResourceManager.getTexture($"s_UI_BackgroundTexture/{name}");

    private void ShowCaptions(int count)
    {
        (Node Group, Label[] Lines)[] groups =
            [(ContentFirst, [Content1]), (ContentSecond, [Content2, Content3]), (ContentThird, [Content4, Content5, Content6])];
        foreach (var (place, (group, lines)) in groups.Index())
        {
            group.Active = place + 1 == count;
            foreach (var (line, label) in lines.Index())
                label.Text = line < VDialogs.Length ? Util._T(VDialogs[line]) : "";
        }
    }

    private void SetDialogContent(string content)
    {
        DialogContent.Text = content;
        ContentScrollView.ResetToStart();
        if (DialogContent.PrintedHeight > CONTENT_MAX_HEIGHT)
            ContentScrollView.SetDragAmount(0, 1, updateScrollbars: false);
    }

    /// <summary>Shows the picture of the person who speaks.</summary>
    /// <param name="name">"npc" followed by an id from <see cref="DialogNPCTable"/>, for example "npc1".</param>
    private void ShowSpeaker(string name)
    {
        if (name.StartsWith(Npc, StringComparison.Ordinal) && int.TryParse(name.AsSpan(Npc.Length), CultureInfo.InvariantCulture, out var id)
            && DialogNPCTable.Instance.findById(id) is { } npc)
        {
            HeroPaint.Texture = ResourceManager.getHeroPaintByPaintId(npc.PaintID);
        }
    }

    private void ShowSummary()
    {
        ShowScreen(ThirdObj);
        Background.Node.Active = false;
        Events.Of(GoOnBtn).Click.Set(() => SetNewGuide(0));
        Label[] lines = [AreaLevel, GuildLevel, Repution, Contribution, WuXun];
        foreach (var (place, (kind, text)) in holdings.Index())
        {
            if (PlayChangePermissionDataTransformTable.Instance.find(row => row.DataFromType == kind) is { } row)
                lines[place].Text = $"{place + 1}.{Util.Fill(text, (uint)Player.PlayerAttributeData.GetUserAttrValue(row.DataFromFirst))}";
        }
    }
}
