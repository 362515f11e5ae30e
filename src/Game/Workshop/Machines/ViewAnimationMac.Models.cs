/*
 * Sorts newly built models by comparing the strings in their ani_Importer with lists of ids.
 * AddModels first runs the pass for the drivers in the scene, then the one that creates a driver
 * for each multi-dish machine. After ActualizarAnimators, a later build step moves the models on
 * into the row of their level. The passes are linked by temporalObjs: the row pass sees only
 * models that an earlier pass matched.
 */
namespace Kettlorum.Game.Workshop;

/// <remarks>Assigns the models to their drivers and rows.</remarks>
public sealed partial class ViewAnimationMac
{
    void CheckChildrenForAniImporter()
    {
        if (toAnim is null)
        {
            Log.Warn("[ViewAnimationMac] 'toAnim' no está asignado: hay que asignarlo en la escena.");
            return;
        }
        if (id.Count == 0)
        {
            Log.Warn("[ViewAnimationMac] No hay elementos en la lista 'id'.");
            return;
        }
        var importers = toAnim
            .Children.Where(static child => !child.IsDestroyed)
            .Select(static child => child.Get<ani_Importer>())
            .OfType<ani_Importer>()
            .ToList();
        // Find all matches before moving any model, because moving one changes the list of children.
        var matches = (
            from importer in importers
            where importer.aniID.Length > 0
            from holder in id
            from id in holder.ids
            where id == importer.aniID
            select (Model: importer.Object, Holder: holder.Object, Id: id)
        ).ToList();
        // The models are about to leave toAnim, so its DestroyChildren no longer reaches them. The
        // next build destroys them through this list.
        temporalObjs.AddRange(matches.Select(static match => match.Model));
        // An id listed by two holders gives two matches for one model, which then ends up under
        // the later holder.
        foreach (var (model, holder, id) in matches)
        {
            model.SetParent(holder);
            // Each model goes to the front, so A and then B under one holder end up as B, A.
            model.SiblingIndex = 0;
            Log.Info($"✅ Match found! aniID '{id}' from '{model.Name}' movido bajo '{holder.Name}'");
        }
        Log.Info(
            importers.Count == 0
                ? $"[ViewAnimationMac] No se encontró ani_Importer en los hijos directos de '{toAnim.Name}'."
                : $"[ViewAnimationMac] Total ani_Importer encontrados: {importers.Count}. Movidos: {matches.Count}."
        );
    }

    void CheckAniIDsMulti()
    {
        if (toAnim is null)
        {
            Log.Warn("[AniChecker] 'toAnim' no está asignado.");
            return;
        }
        if (idMulti is not { ids.Count: > 0 } || pfbMulti is null)
        {
            Log.Warn("[AniChecker] 'idMulti' o su lista 'ids' están vacíos o no asignados.");
            return;
        }
        // The matches are copied to a list first, because SetParent in the loop changes the tree
        // being searched.
        foreach (
            var importer in toAnim.All<ani_Importer>().Where(importer => idMulti.ids.Contains(importer.aniID)).ToList()
        )
        {
            Log.Info($"✅ Coincidencia encontrada: {importer.aniID} en {importer.Object.Name}");
            var group = Object.AddChild(importer.Object.Name, pfbMulti);
            var driver = group.GetRequired<SetAniMachineMulti>();
            driver.myprod = importer.multiCount;
            aniMulti.Add(driver);
            importer.Object.SetParent(group);
            temporalObjs.Add(importer.Object);
            padX.Add(group.GetRequired<SepararHijosEnX>());
            // The group lands behind the first yCount rows, so CheckAndTrimObjects destroys it at
            // the next build. Separate gives it no space if its children have all moved to level
            // rows.
            padY?.objectsToCheck.Add(group);
        }
        Log.Info("[AniChecker] Búsqueda completada.");
    }

    void AssignChildrenByLevelMatch()
    {
        if (temporalObjs.Count == 0)
            Log.Warn("La lista temporalObjs está vacía o es null.");
        else if (idLevels.Count == 0)
            Log.Warn("La lista idLevels está vacía o es null.");
        else
            foreach (var model in temporalObjs)
                if (!model.IsDestroyed)
                    Log.Info(PutInRow(model));
    }

    /// <summary>
    /// Returns the text to log, whether or not the model moved. The first row whose ids contain
    /// exactly this level wins; without one, the model keeps its parent.
    /// </summary>
    string PutInRow(SceneObject model)
    {
        if (model.Get<ani_Importer>() is not { } importer)
            return $"{model.Name} no tiene ani_Importer.";
        if (importer.level.Length == 0)
            return $"{model.Name} tiene level vacío.";
        if (idLevels.Find(row => row.ids.Contains(importer.level)) is not { } level)
            return $"No se encontró coincidencia para {model.Name} (level: {importer.level})";
        model.SetParent(level.Object);
        return $"{model.Name} asignado como hijo de {level.Object.Name} (level: {importer.level})";
    }
}
