/*
 * Sorts test collections, classes, methods and cases by name. The assembly attributes register the
 * one class for all four levels, and each level only picks its name and leaves the sorting to By.
 */
using Hufu.Tests;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer(typeof(TestOrder))]
[assembly: TestClassOrderer(typeof(TestOrder))]
[assembly: TestMethodOrderer(typeof(TestOrder))]
[assembly: TestCaseOrderer(typeof(TestOrder))]

namespace Hufu.Tests;

/// <summary>Runs tests in the order of their names, so that the order is the same on every machine.</summary>
public sealed class TestOrder : ITestCollectionOrderer, ITestClassOrderer, ITestMethodOrderer, ITestCaseOrderer
{
    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> testCollections)
        where T : ITestCollection => By(testCollections, static collection => collection.TestCollectionDisplayName);

    /// <summary>
    /// A missing class has a null name, which sorts before the others instead of throwing.
    /// </summary>
    public IReadOnlyCollection<T?> OrderTestClasses<T>(IReadOnlyCollection<T?> testClasses)
        where T : ITestClass => By(testClasses, static type => type?.TestClassName);

    public IReadOnlyCollection<T?> OrderTestMethods<T>(IReadOnlyCollection<T?> testMethods)
        where T : ITestMethod => By(testMethods, static method => method?.MethodName);

    public IReadOnlyCollection<T> OrderTestCases<T>(IReadOnlyCollection<T> testCases)
        where T : ITestCase => By(testCases, static test => test.TestCaseDisplayName);

    /// <summary>
    /// Ordinal comparison ignores the culture of the machine, which could otherwise change the
    /// order. OrderBy is stable, so equal names keep the order in which they came.
    /// </summary>
    private static T[] By<T>(IEnumerable<T> tests, Func<T, string?> name) => [.. tests.OrderBy(name, StringComparer.Ordinal)];
}
