using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.World;

/// <summary>A challenger's picture, their challenge and the award for it. Layouts include it as the part "challenger".</summary>
public sealed class ChallengerCard : Component
{
    private const int Undecided = 0;
    private const int Won = 1;

    private const int TextTypeAfterWin = 3;
    private const int TextTypeAfterLoss = 4;

    public Image Painting;
    public Label Name;
    public Sprite KindIcon;
    public Label Kind;
    public Label Words;
    public CountdownLabel Leaving;
    public Spoils Awards;

    public void Show(LocalHeroChallengeData.EventData challenge)
    {
        var kind = (ChallengeKind)challenge.Type;
        var awards = HeroChallengeAwardTable.Instance.find(row => row.HeroClass == challenge.HeroClass);
        var (name, prize) = kind switch
        {
            ChallengeKind.Duel => ("LOC_WORLD_CHALLENGE_DUEL", awards?.OVOAwardWin),
            ChallengeKind.Battle => ("LOC_WORLD_CHALLENGE_BATTLE", awards?.WarAwardWin),
            _ => ("LOC_WORLD_CHALLENGE_QUESTION", awards?.AnswerAwardWin),
        };
        Painting.Texture = ResourceManager.getHeroPaintByClass(challenge.HeroClass);
        Name.Text = $"{CityFacts.HeroName(challenge.HeroClass)}  {Wording.Level(challenge.Level)}";
        KindIcon.SpriteName = HeroChallengeLabel.SetType(challenge.Type);
        Kind.Text = Util._T(name);
        Words.Text = Util._T(WordsOf(challenge));
        Leaving.StartUntil(challenge.OverTime);
        Awards.Show((challenge.Result > Won ? awards?.AnswerAwardLose : prize) ?? []);
    }

    /// <summary>
    /// Returns what the challenger says: the line for this hero or, if there is none, a random line for all heroes. The same challenge always has the
    /// same line.
    /// </summary>
    private static string WordsOf(LocalHeroChallengeData.EventData challenge)
    {
        var occasion = challenge.Result switch { Undecided => (int)challenge.Type, Won => TextTypeAfterWin, _ => TextTypeAfterLoss };
        if (HeroChallengeDia2Table.Instance.find(line => line.HeroClass == challenge.HeroClass && line.TYPE == occasion) is { } own)
            return own.TEXT;
        var lines = HeroChallengeDiaTable.Instance.filter(line => line.TYPE == occasion);
        var lot = new Random((int)challenge.Id).Next(lines.Sum(static line => line.Probability));
        return lines.Find(line => (lot -= line.Probability) < 0)?.TEXT ?? "";
    }
}
