using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Skills;

/// <summary>
/// Calculates which of a hero's skills can be written into the selected blank books, and whether this may fail. Each blank book has a grade. A skill
/// can't have more stars than the grade of its book.
/// </summary>
public static class WritingOdds
{
    private const int TopGrade = 8;
    private const int BlanksToBeSure = 2;

    /// <summary>
    /// Finds out which of the hero's skills can be written into the selected blank books. Skills with the same number of stars share one result.
    /// </summary>
    /// <param name="skillStars">Number of stars of each of the hero's skills.</param>
    /// <param name="blankGrades">Grade of each selected blank book.</param>
    /// <returns>The results by number of stars: true if writing always succeeds, false if it may fail. There is no entry if skills with this number
    /// of stars can't be written.</returns>
    public static Dictionary<int, bool> ByStar(IReadOnlyCollection<int> skillStars, IReadOnlyCollection<int> blankGrades)
    {
        var verdicts = new Dictionary<int, bool>();
        var carry = 0;
        var spare = 0;
        for (var grade = TopGrade; grade >= 0; grade--)
        {
            var skills = skillStars.Count(star => star == grade);
            var blanks = blankGrades.Count(blank => blank == grade);
            var need = BlanksToBeSure * (skills - carry);
            if (skills > 0 && (blanks >= need || spare + blanks > 0))
                verdicts[grade] = blanks >= need;
            carry = skills == 0 || skills < carry ? carry + blanks - skills : Math.Max(0, blanks - need);
            spare = Math.Max(0, spare + blanks - skills);
        }

        return verdicts;
    }

    /// <summary>
    /// Returns the skill books that the hero can write with the selected blank books. <c>IsCertain</c> is true if writing the book always succeeds,
    /// and false if it may fail. The list is sorted: first all certain books, then all uncertain ones. Within each of these two groups, books with
    /// more stars come first.
    /// </summary>
    public static List<(ItemPropData Book, bool IsCertain)> Of(List<LocalHeroSkillData> skills, IReadOnlyCollection<int> blankGrades)
    {
        var verdicts = ByStar(skills.ConvertAll(static skill => skill.BaseSkillData.Star), blankGrades);
        return
        [
            .. from skill in skills
               let star = skill.BaseSkillData.Star
               let book = ItemPropTable.Instance.findById(skill.BaseSkillData.BookId)
               where book != null && verdicts.ContainsKey(star)
               orderby verdicts[star] descending, star descending
               select (book, verdicts[star]),
        ];
    }
}
