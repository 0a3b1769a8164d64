using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Skills;

/// <summary>
/// The number of pages that a player has collected for each skill. A skill book can be made from several pages. When all pages of a skill are used
/// up, the skill stays in the list with the number 0, so that the game client is told about the change.
/// </summary>
internal sealed class SkillPages : RulerPart, IPushed<SkillPages>
{
    public Dictionary<uint, uint> BySkill { get; } = [];

    public int Order => RecordOrder.Belongings;

    public IEnumerable<SkillFragment> Show() => BySkill.Select(pages => new SkillFragment { Skillid = pages.Key, Value = pages.Value });

    public void Add(uint skill, uint number) => BySkill[skill] = BySkill.GetValueOrDefault(skill) + number;

    public void Take(uint skill, uint number)
    {
        Refusal.Unless(number > 0 && BySkill.GetValueOrDefault(skill) >= number, ErrorCode.ItemNotEnough);
        BySkill[skill] -= number;
    }

    public void Push(SkillPages before) => Player.Push(MessageId.SCSkillFragmentNtf, new SCSkillFragmentNtf
    {
        Skillfragment = { Show().Where(pages => pages.Value != before.BySkill.GetValueOrDefault(pages.Skillid)) },
    });
}
