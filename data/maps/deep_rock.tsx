<?xml version="1.0" encoding="UTF-8"?>
<tileset version="1.8" name="deep_rock" tilewidth="24" tileheight="24" tilecount="2560" columns="80">
 <properties><property name="layout_of" value="deep_halls"/></properties>
 <image source="deep_rock.png" width="1920" height="768"/>
 <tile id="0"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="2"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="190"><animation><frame tileid="190" duration="250"/><frame tileid="1310" duration="250"/><frame tileid="1311" duration="250"/><frame tileid="1384" duration="250"/></animation></tile>
 <tile id="191"><animation><frame tileid="191" duration="250"/><frame tileid="1385" duration="250"/><frame tileid="1386" duration="250"/><frame tileid="1387" duration="250"/></animation></tile>
 <tile id="320"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="321"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="322"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="323"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="324"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="325"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="344"><animation><frame tileid="344" duration="250"/><frame tileid="1304" duration="250"/><frame tileid="1305" duration="250"/><frame tileid="1306" duration="250"/></animation></tile>
 <tile id="345"><animation><frame tileid="345" duration="250"/><frame tileid="1307" duration="250"/><frame tileid="1308" duration="250"/><frame tileid="1309" duration="250"/></animation></tile>
 <tile id="424"><animation><frame tileid="424" duration="250"/><frame tileid="1709" duration="250"/><frame tileid="1710" duration="250"/><frame tileid="1711" duration="250"/></animation></tile>
 <tile id="425"><animation><frame tileid="425" duration="250"/><frame tileid="1784" duration="250"/><frame tileid="1785" duration="250"/><frame tileid="1786" duration="250"/></animation></tile>
 <tile id="643"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="644"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="645"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="666"><animation><frame tileid="666" duration="250"/><frame tileid="1388" duration="250"/><frame tileid="1389" duration="250"/><frame tileid="1390" duration="250"/></animation></tile>
 <tile id="667"><animation><frame tileid="667" duration="250"/><frame tileid="1391" duration="250"/><frame tileid="1464" duration="250"/><frame tileid="1465" duration="250"/></animation></tile>
 <tile id="746"><animation><frame tileid="746" duration="250"/><frame tileid="1466" duration="250"/><frame tileid="1467" duration="250"/><frame tileid="1468" duration="250"/></animation></tile>
 <tile id="747"><animation><frame tileid="747" duration="250"/><frame tileid="1469" duration="250"/><frame tileid="1470" duration="250"/><frame tileid="1471" duration="250"/></animation></tile>
 <tile id="826"><animation><frame tileid="826" duration="250"/><frame tileid="1544" duration="250"/><frame tileid="1545" duration="250"/><frame tileid="1546" duration="250"/></animation></tile>
 <tile id="827"><animation><frame tileid="827" duration="250"/><frame tileid="1547" duration="250"/><frame tileid="1548" duration="250"/><frame tileid="1549" duration="250"/></animation></tile>
 <tile id="906"><animation><frame tileid="906" duration="250"/><frame tileid="1550" duration="250"/><frame tileid="1551" duration="250"/><frame tileid="1624" duration="250"/></animation></tile>
 <tile id="907"><animation><frame tileid="907" duration="250"/><frame tileid="1625" duration="250"/><frame tileid="1626" duration="250"/><frame tileid="1627" duration="250"/></animation></tile>
 <tile id="1068"><animation><frame tileid="1068" duration="250"/><frame tileid="1628" duration="250"/><frame tileid="1629" duration="250"/><frame tileid="1630" duration="250"/></animation></tile>
 <tile id="1069"><animation><frame tileid="1069" duration="250"/><frame tileid="1631" duration="250"/><frame tileid="1704" duration="250"/><frame tileid="1705" duration="250"/></animation></tile>
 <tile id="1148"><animation><frame tileid="1148" duration="250"/><frame tileid="1706" duration="250"/><frame tileid="1707" duration="250"/><frame tileid="1708" duration="250"/></animation></tile>
 <tile id="1280"><animation><frame tileid="1280" duration="250"/><frame tileid="1281" duration="250"/><frame tileid="1282" duration="250"/><frame tileid="1283" duration="250"/></animation></tile>
 <tile id="1284"><animation><frame tileid="1284" duration="250"/><frame tileid="1285" duration="250"/><frame tileid="1286" duration="250"/><frame tileid="1287" duration="250"/></animation></tile>
 <tile id="1360"><animation><frame tileid="1360" duration="250"/><frame tileid="1361" duration="250"/><frame tileid="1362" duration="250"/><frame tileid="1363" duration="250"/></animation></tile>
 <tile id="1364"><animation><frame tileid="1364" duration="250"/><frame tileid="1365" duration="250"/><frame tileid="1366" duration="250"/><frame tileid="1367" duration="250"/></animation></tile>
 <tile id="1378"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1379"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1382"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1383"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1616"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1617"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1618"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1619"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1621"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1622"><properties><property name="coll" value="Block"/></properties></tile>
</tileset>
