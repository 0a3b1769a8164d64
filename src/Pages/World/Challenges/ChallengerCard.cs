using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.World;

/// <summary>A challenger's painting, what he asks and what it brings. Its part is "challenger".</summary>
public sealed class ChallengerCard : Component
{
    private const int Undecided = 0;
    private const int Won = 1;

    public Image Painting;
    public Label Name;
    public Sprite KindIcon;
    public Label Kind;
    public Label Words;
    public CountdownLabel Leaving;
    public Spoils Awards;

    public void Show(LocalHeroChallengeData.EventData challenge)
    {
        var (kind, awards) = ((ChallengeKind)challenge.Type, HeroChallengeAwardTable.Instance.find(row => row.HeroClass == challenge.HeroClass));
        var (name, words, prize) = kind switch
        {
            ChallengeKind.Duel => ("LOC_WORLD_CHALLENGE_DUEL", "LOC_WORLD_CHALLENGE_DUEL_WORDS", awards?.OVOAwardWin),
            ChallengeKind.Battle => ("LOC_WORLD_CHALLENGE_BATTLE", "LOC_WORLD_CHALLENGE_BATTLE_WORDS", awards?.WarAwardWin),
            _ => ("LOC_WORLD_CHALLENGE_QUESTION", "LOC_WORLD_CHALLENGE_QUESTION_WORDS", challenge.Result > Won ? awards?.AnswerAwardLose : awards?.AnswerAwardWin),
        };
        Painting.Texture = ResourceManager.getHeroPaintByClass(challenge.HeroClass);
        Name.Text = $"{CityFacts.HeroName(challenge.HeroClass)}  {HeroTexts.Level(challenge.Level)}";
        (KindIcon.SpriteName, Kind.Text) = (HeroChallengeLabel.SetType(challenge.Type), Util._T(name));
        Words.Text = Util._T(challenge.Result switch
        {
            Undecided => words,
            Won => "LOC_WORLD_CHALLENGE_WON",
            _ => "LOC_WORLD_CHALLENGE_LOST",
        });
        Leaving.StartUntil(challenge.OverTime);
        Awards.Show(prize ?? []);
    }
}
