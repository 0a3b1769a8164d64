using System.Text.RegularExpressions;

namespace Hufu.LocalServer.Social;

/// <summary>
/// Chooses how computer players answer messages from friends, by keywords in the message. The first placeholder in each answer is the friend's name.
/// Computer players don't pretend to be human when a friend asks.
/// </summary>
internal static class Replies
{
    private static readonly Topic remark = new("ANSWER_REMARK", Topics.Nothing);

    /// <summary>Keywords, each with the topics of possible answers. The first entry that matches a message counts.</summary>
    private static readonly (Regex Cue, Topic[] Answers)[] cues =
    [
        (Words(
            "(ro)?bots?|npcs?|ai|humans?|a (computer|machine)|real (person|people|player|man|woman)|are you (real|alive)|(who|what) are you",
            "机器人|真人|人机|电脑|活人|是人吗|你是谁"), [new("ANSWER_PERSON", Topics.Nothing)]),
        (Words(
            "how are you|how do you do|how is it going|how's it going|what's up|are you there",
            "你好吗|还好吗|过得|最近怎|最近好|近来|在吗"), [new("ANSWER_WELFARE", Topics.Nothing)]),
        (Words("thanks?|thx|cheers", "谢"), [new("ANSWER_THANKS", Topics.Nothing)]),
        (Words("bye|goodbye|good night|farewell|see you", "再见|晚安|回见|告辞"), [new("ANSWER_FAREWELL", Topics.Nothing)]),
        (Words("where are you|where do you (live|camp)|where is your (camp|city|home)", "你在哪|你住哪|你的营在"), [new("ANSWER_WHERE", Topics.Camp)]),
        (Words(
            "beginners?|newbie|new here|advice|tips?|what (should|do|can) i do|how (do|can|should) i|help me",
            "新手|怎么|如何|请教|指点|帮我"), [new("ANSWER_ADVICE", Topics.Nothing)]),
        (Words("wars?|sieges?|attack|battles?", "国战|攻城|打仗|出兵|开战"),
            [new("ANSWER_WAR", Topics.CityAndEnemy), new("ANSWER_PEACE", static ruler => Topics.IsAtWar(ruler) ? null : [])]),
        (Words("who|why|when|which|do you|can you|will you", "[?？吗呢]"), [new("ANSWER_QUESTION", Topics.Nothing)]),
        (Words(
            "hello|hi|hey|hail|greetings|good (morning|day|afternoon|evening)",
            "你好|您好|早上好|早安|^早|嗨|晚上好|下午好|幸会"), [new("ANSWER_GREETING", Topics.Nothing)]),
    ];

    public static Topic[] To(string letter) => Array.Find(cues, cue => cue.Cue.IsMatch(letter)).Answers ?? [remark];

    /// <summary>Creates the pattern for some keywords. English ones must be whole words, Chinese ones can be anywhere.</summary>
    private static Regex Words(string english, string chinese) =>
        new($"(?<![a-z])({english})(?![a-z])|{chinese}", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
}
