using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Kettlorum.Tools;

/// <summary>
/// The folders of src/Game are rooms, and three of them have walls. Core, which everybody uses, knows nobody: it can be read and changed alone. The game does not know
/// that it is tested. And what is used does not lie in Unused.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class WallsRule() : Rule(wall)
{
    internal const string Unused = "Unused";
    const string Base = "Core", Testing = "Testing";

    static readonly DiagnosticDescriptor wall = Error("WALLS", "Who lives there?", "'{0}' lives in {1}, of which {2} knows nothing: move it, or do without");

    private protected override void Watch(AnalysisContext context) => context.RegisterCompilationStartAction(static start =>
    {
        var homes = new Lazy<Dictionary<string, string>>(() => Homes(start.Compilation));
        start.RegisterSyntaxNodeAction(at =>
        {
            var name = (SimpleNameSyntax)at.Node;
            if (!homes.Value.TryGetValue(name.Identifier.ValueText, out var home) || RoomOf(name.SyntaxTree) is not { } room || room == home) return;
            if ((room == Base || home == Unused || home == Testing && !IsForMakers(name.SyntaxTree))
                && at.SemanticModel.GetSymbolInfo(name, at.CancellationToken).Symbol is INamedTypeSymbol type && type.ContainingType is null)
                at.ReportDiagnostic(Diagnostic.Create(wall, name.GetLocation(), type.Name, home, room));
        }, SyntaxKind.IdentifierName, SyntaxKind.GenericName);
    });

    /// <summary>Where each type of the game lives. One with parts in several rooms has a door in each.</summary>
    static Dictionary<string, string> Homes(Compilation game) =>
        (from type in game.Assembly.GlobalNamespace.GetNamespaceMembers().SelectMany(TypesIn)
         let rooms = type.DeclaringSyntaxReferences.Select(static part => RoomOf(part.SyntaxTree)).Distinct().ToList()
         where rooms.Count == 1 && rooms[0] is not null
         group rooms[0] by type.Name).ToDictionary(static type => type.Key, static type => type.First()!);

    static IEnumerable<INamedTypeSymbol> TypesIn(INamespaceSymbol space) => space.GetTypeMembers().Concat(space.GetNamespaceMembers().SelectMany(TypesIn));

    /// <summary>The folder below src/Game. Null for what lies outside of all.</summary>
    internal static string? RoomOf(SyntaxTree file)
    {
        var folders = file.FilePath.Split(Path.DirectorySeparatorChar);
        var game = Array.LastIndexOf(folders, "Game");
        return game > 0 && folders[game - 1] == "src" && folders.Length > game + 2 ? folders[game + 1] : null;
    }

    /// <summary>Pages of the picture book, and the workshop.</summary>
    static bool IsForMakers(SyntaxTree file) => file.FilePath.EndsWith("Pages.cs", StringComparison.Ordinal) || RoomOf(file) == "Workshop";
}
